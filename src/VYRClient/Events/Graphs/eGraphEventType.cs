namespace VYRClient;

/// <summary>The kind of an event that a graph's task sends.</summary>
public enum eGraphEventType { Graph, Quest, Actor, VYR }
