#pragma once

#include <optional>

#include "engine/ui/Rows.h"
#include "engine/ui/ScrollView.h"

namespace engine {

// A long list of equal rows, or cells, of which only those in sight exist; they are reused as it
// scrolls. Rows are copies of a template. Everything is done inside the calls, also while the list
// is hidden.
//     _mails->filled.Add(this, &MailUI::FillRow);      // FillRow(Ref<Node> row, int index)
//     _mails->SetCount(mails.size());
class RecyclingList : public ScrollView, public Rows {
 public:
    // Told when a row has to show something else. Its buttons are bound once, by OnRowClick.
    Signal<Ref<Node>, int> filled;

    int Count() const { return _count; }
    // So many rows there are now: fills those in sight anew, where they are.
    void SetCount(size_t count);
    // The next SetCount puts this row at the top (or left), as far as the end allows.
    void BeginWith(int index) { _beginsWith = index; }
    void Rewind() override { BeginWith(0); }
    void ShowIndex(int index);  // scrolls no further than needed

    void SetRow(std::string_view templatePath) { _rowTemplate = templatePath; }
    // The rows' size; without it, that of their template.
    void SetCell(Vec2 cell) { _cell = cell; }
    void SetGap(Vec2 gap) { _gap = gap; }
    void SetPadding(const Vec4& padding) { _padding = padding; }  // left, bottom, right, top
    // Cells side by side, across the way that the list scrolls.
    void SetAcross(int across) { _across = std::max(1, across); }

    void OnCreate() override;

 protected:
    void OnScrolled() override;

 private:
    // Along the way that it scrolls.
    int Axis() const { return IsHorizontal() ? 0 : 1; }
    float Pitch() const { return (_cell + _gap)[Axis()]; }
    float LengthBefore() const { return IsHorizontal() ? _padding.x : _padding.w; }
    float ScrolledBy() const;
    void SetScrolledBy(float way);

    void PrepareContent();
    void SizeContent();
    bool AddRow();
    // Brings the rows that are in sight now to their places, and fills those that are new there.
    // Keeps them by index, the free ones first.
    void Place(bool fillsAll = false);
    void PutRow(const Row& row) const;

    std::string _rowTemplate;
    Vec2 _cell{0}, _gap{0};
    Vec4 _padding{0};
    int _count = 0, _across = 1;
    std::optional<int> _beginsWith = 0;
    bool _isPrepared = false, _isPlacing = false;
};

}  // namespace engine
