namespace VYRShareLib;

/// <summary>NotRunning is a wanted quest that is held, but not taken on.</summary>
public enum eQuestRunState : sbyte { NotRunning = -1, Running, Rewarded }
