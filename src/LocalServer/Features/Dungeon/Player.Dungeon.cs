/*
 * Gives Player a nullable Matchmaking reference that internal code can replace.
 */
namespace LocalServer;

public sealed partial class Player
{
    internal Matchmaking? Matchmaking { get; set; }
}
