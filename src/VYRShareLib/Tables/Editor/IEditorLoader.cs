namespace VYRShareLib;

/// <summary>A loader whose rows the data editors can open.</summary>
public interface IEditorLoader<T>
{
    /// <summary>Returns the rows of the project's sources by the text of their id.</summary>
    Dictionary<string, T> LoadDatasFromJsonForEditor();
}
