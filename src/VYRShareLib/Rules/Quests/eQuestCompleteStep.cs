namespace VYRShareLib;

/// <summary>Whether a quest is complete. It is Completing only while its listeners are notified.</summary>
public enum eQuestCompleteStep : byte { Open, Completing, Completed }
