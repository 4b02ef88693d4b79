#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Callback.h"
#include "engine/core/Node.h"

namespace engine {

// What shows a list by equal rows, copies of one template: a RecyclingList, or a node with the few
// rows of a short list.
class Rows {
 public:
    virtual ~Rows() = default;

    // A button in each row, bound once; "" is the row itself. Told the index that the row shows at
    // that moment.
    void OnRowClick(std::string_view button, Callback<int> click);

    // The row that shows an index; none when it is out of sight.
    Ref<Node> RowOf(int index) const;

 protected:
    struct Row {
        Ref<Node> node;
        int index;  // -1: free
    };
    // A new row, not yet among the others; none, with a line in the log, without its template.
    Ref<Node> MakeRow(std::string_view templatePath, const Ref<Node>& parent);

    std::vector<Row> _rows;

 private:
    struct Click {
        std::string button;
        Callback<int> call;
    };
    void Bind(const Ref<Node>& row, const Click& click);

    std::vector<Click> _clicks;
};

}  // namespace engine
