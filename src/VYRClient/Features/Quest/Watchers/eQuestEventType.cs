namespace VYRClient;

/// <summary>The part of a quest step that a <see cref="QuestEvent"/> handles.</summary>
public enum eQuestEventType { None, Area, Behaviour, NPCTalk, Collection, Client }
