using System.Globalization;

namespace VYRShareLib;

public partial class QuestData
{
    /// <summary>The id of a quest in the data editors.</summary>
    public class EditorDataID(int id) : IEditorDataID
    {
        public int id { get; set; } = id;

        public override string ToString() => id.ToString(CultureInfo.InvariantCulture);
        public void SetIDFrom(string idStr) => id = int.Parse(idStr, CultureInfo.InvariantCulture);
        public int CompareTo(object? other) => other is EditorDataID data ? id - data.id : 1;
    }

    public IEditorDataID GetIDForEditor() => new EditorDataID(questId);
    public Enum GetTypeForEditor() => questCategory;
    public void SetIDFromEditor(IEditorDataID id) => questId = ((EditorDataID)id).id;

    /// <summary>Does nothing, because the class decides the category.</summary>
    public void SetTypeFromEditor(Enum? type)
    {
    }
}
