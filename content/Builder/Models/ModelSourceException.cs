namespace Builder.Models;

/// <summary>A mistake in the recipe of a model.</summary>
public sealed class ModelSourceException(string message) : Exception(message);
