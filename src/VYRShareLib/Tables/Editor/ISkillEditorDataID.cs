namespace VYRShareLib;

/// <summary>Id of a row in the skill editor, with the row's type.</summary>
public interface ISkillEditorDataID : IEditorDataID
{
    string typeInID { get; }
}
