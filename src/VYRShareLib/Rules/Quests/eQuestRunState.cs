namespace VYRShareLib;

/// <summary>State of a quest. NotRunning is a wanted quest that the player has received but not accepted.</summary>
public enum eQuestRunState : sbyte { NotRunning = -1, Running, Rewarded }
