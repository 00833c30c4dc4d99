namespace VYRClient;

/// <summary>The kinds of watchers of quest steps.</summary>
public enum eQuestEventType { None, Area, Behaviour, NPCTalk, Collection, Client }
