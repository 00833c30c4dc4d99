namespace Engine;

/// <summary>What a node of a graph says after a step.</summary>
public enum Status { Failure, Success, Running }
