namespace VYRClient;

/// <summary>Changes of a quest that the chat reports.</summary>
public enum eUIChatReport { None, OnSubscribe, OnValueChange, OnCompleteQuest, OnFailQuest }
