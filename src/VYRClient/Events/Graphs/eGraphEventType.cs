namespace VYRClient;

/// <summary>To whom a task speaks.</summary>
public enum eGraphEventType { Graph, Quest, Actor, VYR }
