namespace VYRShareLib;

/// <summary>A row that the skill editor shows.</summary>
public interface ISkillEditorData : IEditorData;
