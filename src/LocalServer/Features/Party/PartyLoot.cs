using VYRShareLib;

namespace LocalServer;

/// <summary>Divides the gold, experience and items of a kill among the nearby party members.</summary>
public static class PartyLoot
{
    public static void Share(Kill kill)
    {
        // Skips players without a party, and kills whose reward is already divided.
        if (kill.Owner.Server.Parties.Of(kill.Owner) is not { } party || kill.Rewards is not [var whole])
            return;
        // Lists the party members in the victim's zone, and always the kill's owner.
        var present = party.Members.Where(member => member == kill.Owner || (member.IsInWorld && member.Zone == kill.Victim.Zone)).ToList();
        var near = present.FindAll(member => member == kill.Owner || (!member.Actor.IsDead && member.Actor.DistanceTo(kill.Victim) <= View.Reach));
        if (near.Count > 1)
            Divide(kill, party, whole, near.ConvertAll(static member => new KillReward(member)));
        // In dungeons, dead and distant members also get quest progress for the kill.
        if (kill.Victim.Zone.Instance is not null)
            kill.Rewards.AddRange(present.Except(near).Select(static member => new KillReward(member) { IsEventOnly = true }));
    }

    static void Divide(Kill kill, PlayerParty party, KillReward whole, List<KillReward> killRewards)
    {
        kill.Rewards.Clear();
        kill.Rewards.AddRange(killRewards);
        var exp = whole.Exp * (100 + ServerTables.Constants.GetPartyBonusExp(killRewards.Count)) / 100;
        for (var i = 0; i < killRewards.Count; i++)
            killRewards[i].Exp = Part(exp, i, killRewards.Count);
        foreach (var item in whole.Loot)
        {
            if (item.itemId != ServerTables.Constants.goldItemId)
            {
                GiveToOne(party, kill, item);
                continue;
            }
            for (var i = 0; i < killRewards.Count; i++)
                killRewards[i].Loot.Add(new ItemIdCountPair(item.itemId, Part(item.count, i, killRewards.Count)));
        }
    }

    /// <summary>Returns a member's part of <paramref name="amount"/>. The first members share the remainder.</summary>
    static long Part(long amount, int index, int parts) => amount / parts + (index < amount % parts ? 1 : 0);

    static void GiveToOne(PlayerParty party, Kill kill, ItemIdCountPair item)
    {
        var killReward = party.Rule switch
        {
            ePartyItemDistribution.Sequence => kill.Rewards[party.Turn % kill.Rewards.Count],
            ePartyItemDistribution.Random => kill.Rewards[kill.Owner.Server.Random.Next(kill.Rewards.Count)],
            _ => kill.Rewards.First(own => own.Player == kill.Owner),
        };
        if (party.Rule == ePartyItemDistribution.Sequence)
            party.Turn++;
        killReward.Loot.Add(item);
        var shownCount = item.count > 1 ? item.count : 0;
        var notice = new SC_Chat { type = eChatType.Party, subType = eChatSubType.ItemDrop, charName = killReward.Player.Name, chat = $"{item.itemId}|{shownCount}" };
        // Skips the player who got the item, because his client shows it with his other rewards.
        party.Send(notice, except: killReward.Player);
    }
}
