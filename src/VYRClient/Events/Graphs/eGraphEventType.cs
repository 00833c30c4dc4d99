namespace VYRClient;

/// <summary>The receiver of an event that a task sends.</summary>
public enum eGraphEventType { Graph, Quest, Actor, VYR }
