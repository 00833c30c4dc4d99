namespace VYRClient;

/// <summary>What happened to a quest.</summary>
public enum eUIChatReport { None, OnSubscribe, OnValueChange, OnCompleteQuest, OnFailQuest }
