namespace VYRShareLib;

/// <summary>The id of a row in the data editors; <see cref="object.ToString"/> gives its text.</summary>
public interface IEditorDataID : IComparable
{
    void SetIDFrom(string text);
}
