namespace VYRClient;

/// <summary>Placeholder for guild wars in the list of contents. <see cref="SiegeManager"/> and <see cref="ManorManager"/> handle them.</summary>
public class Guildwar : iContents;
