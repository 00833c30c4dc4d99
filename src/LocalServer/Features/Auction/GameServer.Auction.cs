/*
 * Creates the server's market on first use, then keeps returning that instance.
 */
namespace LocalServer;

public sealed partial class GameServer
{
    public Market Market => field ??= new Market(this);
}
