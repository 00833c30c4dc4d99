using System.Numerics;
using LocalServer;
using VYRShareLib;

namespace ClientTests;

public sealed class QuestTeleportTests : ServerTest
{
    /// <summary>Wolves, thieves, the goblins' chief, and packs in the middle of others.</summary>
    [Theory]
    [InlineData(10062, 2)]
    [InlineData(10072, 2)]
    [InlineData(10102, 2)]
    [InlineData(10152, 3)]
    [InlineData(10172, 3)]
    [InlineData(10242, 4)]
    public void One_is_put_down_beside_a_pack_and_not_in_its_middle(int questId, int zoneId)
    {
        var client = EnterZone("Alice", Place.AtSpawner(zoneId), prepare: saved =>
        {
            (saved.Info.level, saved.Info.gold) = (30, 100_000);
            saved.Quests = [new Quest { questId = questId }];
        });
        Assert.Equal(eCommonResult.Success, client.Ask<SC_QuestTeleport>(new CS_QuestTeleport { questId = questId }).result);
        Pass(10);
        var target = ServerTables.All.GetQuestData(questId)!.areaData!.CenterPoint;
        Assert.InRange(Vector3.Distance(client.Actor.Position with { Y = 0 }, target), 5, 35);
        Assert.NotEqual(eCharacterState.Battle, client.Actor.State);
        Assert.Equal(client.Actor.Record.maxHP, client.Actor.Record.currentHP);
    }
}
