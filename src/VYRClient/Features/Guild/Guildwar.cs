namespace VYRClient;

/// <summary>Placeholder in the list of game features. <see cref="SiegeManager"/> and <see cref="ManorManager"/> handle the guild wars.</summary>
public class Guildwar : iContents;
