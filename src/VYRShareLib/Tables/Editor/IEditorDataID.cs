namespace VYRShareLib;

/// <summary>Id of a row in the data editors. <see cref="object.ToString"/> returns its text.</summary>
public interface IEditorDataID : IComparable
{
    void SetIDFrom(string text);
}
