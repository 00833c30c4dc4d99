namespace VYRClient;

/// <summary>Kinds of watchers.</summary>
public enum eQuestEventType { None, Area, Behaviour, NPCTalk, Collection, Client }
