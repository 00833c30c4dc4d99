namespace Builder.Models;

/// <summary>A mistake in a recipe or in a handmade model.</summary>
public sealed class ModelSourceException(string message) : Exception(message);
