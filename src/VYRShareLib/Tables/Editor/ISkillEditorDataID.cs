namespace VYRShareLib;

/// <summary>The id of a row in the skill editor, which tells the kind of the row.</summary>
public interface ISkillEditorDataID : IEditorDataID
{
    string typeInID { get; }
}
