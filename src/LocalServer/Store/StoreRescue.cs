namespace LocalServer;

/// <summary>How a damaged or missing store was replaced.</summary>
/// <param name="KeptAs">path to which the damaged file was moved, if there was one: its data may still be recovered by hand</param>
/// <param name="CopyFrom">time of the backup copy that replaced it; null if there was no intact copy, so that the store is empty now</param>
public sealed record StoreRescue(string KeptAs, DateTime? CopyFrom);
