namespace VYRClient;

/// <summary>Changes of a quest that the chat can report.</summary>
public enum eUIChatReport { None, OnSubscribe, OnValueChange, OnCompleteQuest, OnFailQuest }
