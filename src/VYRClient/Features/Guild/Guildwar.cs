namespace VYRClient;

/// <summary>Holds the place of the wars between guilds, which are fought over castles and manors.</summary>
public class Guildwar : iContents;
