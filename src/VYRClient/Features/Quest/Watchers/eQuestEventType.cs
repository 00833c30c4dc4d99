namespace VYRClient;

/// <summary>The kind of a <see cref="QuestEvent"/>: what it watches for a quest step.</summary>
public enum eQuestEventType { None, Area, Behaviour, NPCTalk, Collection, Client }
