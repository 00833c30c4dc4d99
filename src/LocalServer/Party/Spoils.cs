using VYRShareLib;

namespace LocalServer;

/// <summary>Those of a party who are alive and near a kill share its experience, with a bonus, and its gold. Each item goes to one of them by the party's rule.</summary>
public static class Spoils
{
    public static void Share(Kill kill)
    {
        if (kill.Owner.Server.Parties.Of(kill.Owner) is not { } party || kill.Shares is not [var whole]) return;
        var shares = party.Members
            .Where(member => member == kill.Owner || member.IsAround && member.Zone == kill.Victim.Zone && !member.Actor.IsDead && member.Actor.DistanceTo(kill.Victim) <= View.Reach)
            .Select(member => new Share(member))
            .ToList();
        if (shares.Count < 2) return;
        kill.Shares.Clear();
        kill.Shares.AddRange(shares);

        var exp = whole.Exp * (100 + ServerTables.Constants.GetPartyBonusExp(shares.Count)) / 100;
        for (var i = 0; i < shares.Count; i++) shares[i].Exp = Part(exp, i, shares.Count);
        foreach (var item in whole.Loot)
        {
            if (item.itemId != ServerTables.Constants.goldItemId) HandOut(party, kill, item);
            else for (var i = 0; i < shares.Count; i++) shares[i].Loot.Add(new ItemIdCountPair(item.itemId, Part(item.count, i, shares.Count)));
        }
    }

    /// <summary>What does not divide goes to the first ones.</summary>
    static long Part(long amount, int index, int parts) => amount / parts + (index < amount % parts ? 1 : 0);

    static void HandOut(PlayerParty party, Kill kill, ItemIdCountPair item)
    {
        var share = party.Rule switch
        {
            ePartyItemDistribution.Sequence => kill.Shares[party.Turn++ % kill.Shares.Count],
            ePartyItemDistribution.Random => kill.Shares[kill.Owner.Server.Random.Next(kill.Shares.Count)],
            _ => kill.Shares.First(own => own.Player == kill.Owner),
        };
        share.Loot.Add(item);
        party.Send(new SC_Chat
        {
            type = eChatType.Party, subType = eChatSubType.ItemDrop, charName = share.Player.Name, chat = $"{item.itemId}|{(item.count > 1 ? item.count : 0)}",
        });
    }
}
