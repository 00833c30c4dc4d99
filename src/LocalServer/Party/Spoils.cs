using VYRShareLib;

namespace LocalServer;

/// <summary>
/// Those of a party who are alive and near a kill share its experience, with a bonus, and its gold. Each item goes to one of them by the party's rule.
/// In a dungeon the kill counts for the others there too: its mission leads to where the party fights.
/// </summary>
public static class Spoils
{
    public static void Share(Kill kill)
    {
        if (kill.Owner.Server.Parties.Of(kill.Owner) is not { } party || kill.Shares is not [var whole])
            return;
        var present = party.Members.Where(member => member == kill.Owner || member.IsInWorld && member.Zone == kill.Victim.Zone).ToList();
        var near = present.FindAll(member => member == kill.Owner || !member.Actor.IsDead && member.Actor.DistanceTo(kill.Victim) <= View.Reach);
        if (near.Count > 1)
            Divide(kill, party, whole, near.ConvertAll(static member => new Share(member)));
        if (kill.Victim.Zone.Instance is not null)
            kill.Shares.AddRange(present.Except(near).Select(static member => new Share(member) { IsEventOnly = true }));
    }

    static void Divide(Kill kill, PlayerParty party, Share whole, List<Share> shares)
    {
        kill.Shares.Clear();
        kill.Shares.AddRange(shares);
        var exp = whole.Exp * (100 + ServerTables.Constants.GetPartyBonusExp(shares.Count)) / 100;
        for (var i = 0; i < shares.Count; i++)
            shares[i].Exp = Part(exp, i, shares.Count);
        foreach (var item in whole.Loot)
        {
            if (item.itemId != ServerTables.Constants.goldItemId)
                HandOut(party, kill, item);
            else
                for (var i = 0; i < shares.Count; i++)
                    shares[i].Loot.Add(new ItemIdCountPair(item.itemId, Part(item.count, i, shares.Count)));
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
        // Whoever gets it reads it with his other gains.
        party.Send(new SC_Chat
        {
            type = eChatType.Party, subType = eChatSubType.ItemDrop, charName = share.Player.Name, chat = $"{item.itemId}|{(item.count > 1 ? item.count : 0)}",
        }, but: share.Player);
    }
}
