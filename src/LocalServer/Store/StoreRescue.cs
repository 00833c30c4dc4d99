namespace LocalServer;

/// <summary>How a damaged or missing store was replaced.</summary>
/// <param name="KeptAs">path to which the damaged file was moved, if there was one: its data may still be recovered by hand</param>
/// <param name="CopyFrom">when the backup copy was made that replaced it; null if there was no sound copy and the store is empty</param>
public sealed record StoreRescue(string KeptAs, DateTime? CopyFrom);
