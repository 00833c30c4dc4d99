/*
 * Links a player to their current trade, until Deal.End clears it.
 */
namespace LocalServer;

public sealed partial class Player
{
    internal Deal? Deal { get; set; }
}
