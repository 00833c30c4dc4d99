namespace VYRShareLib;

/// <summary>A quest is Completing only while its listeners hear of it.</summary>
public enum eQuestCompleteStep : byte { Open, Completing, Completed }
