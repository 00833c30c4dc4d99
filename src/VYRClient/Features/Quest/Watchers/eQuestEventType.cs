namespace VYRClient;

/// <summary>Types of quest step watchers.</summary>
public enum eQuestEventType { None, Area, Behaviour, NPCTalk, Collection, Client }
