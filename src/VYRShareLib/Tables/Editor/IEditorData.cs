namespace VYRShareLib;

/// <summary>A row that the data editors identify by a text.</summary>
public interface IEditorData
{
    IEditorDataID GetIDForEditor();
    Enum? GetTypeForEditor();
    void SetIDFromEditor(IEditorDataID value);
    void SetTypeFromEditor(Enum? type);
}
