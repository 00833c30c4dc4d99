namespace LocalServer;

/// <summary>What became of a store that was damaged or gone.</summary>
/// <param name="KeptAs">where the damaged file lies now, if there was one: someone may still rescue what it holds</param>
/// <param name="CopyFrom">when the copy was made that took its place; none when there was no sound copy, and all began anew</param>
public sealed record StoreRescue(string KeptAs, DateTime? CopyFrom);
