namespace Engine;

/// <summary>The result of a node's step.</summary>
public enum Status { Failure, Success, Running }
