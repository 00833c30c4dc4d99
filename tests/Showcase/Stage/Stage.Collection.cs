using LocalServer;
using VYRShareLib;

namespace Showcase;

public sealed partial class Stage
{
    /// <summary>Adds kills of a monster to the collection book.</summary>
    [Step("defeated")]
    public void Defeated(int characterId, int count) => Run(() =>
    {
        CollectionBook.Count(Player, eCollectionCompleteType.KillMonster, characterId, count);
        Player.Send(new SC_CollectionNotify { collections = Player.Character.Collections });
    });
}
