/*
 * Answers each pet box check with InvalidBMProduct; opening one leaves the reply untouched.
 */
using VYRShareLib;

namespace LocalServer;

public static class PetBoxes
{
    public static eCommonResult Check(Player player) => eCommonResult.InvalidBMProduct; // TODO(Pet)
    public static void Open(Player player, BMData product, SC_BMBuy reply) { } // TODO(Pet)
}
