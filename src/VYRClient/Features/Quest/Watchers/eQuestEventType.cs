namespace VYRClient;

/// <summary>What a <see cref="QuestEvent"/> waits for before the quest step is completed.</summary>
public enum eQuestEventType { None, Area, Behaviour, NPCTalk, Collection, Client }
