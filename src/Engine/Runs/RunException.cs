/*
 * Reports an error through its message alone, with no inner exception.
 */
namespace Engine;

public sealed class RunException(string message) : Exception(message);
