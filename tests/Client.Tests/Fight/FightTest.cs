using System.Numerics;
using LocalServer;
using VYRShareLib;

namespace ClientTests;

/// <summary>Simulates fights of scripted clients on an empty stretch of the meadow.</summary>
public abstract class FightTest : ServerTest
{
    protected const int Meadow = 2, Slime = 1001, Wolf = 1004, Bristleback = 1008, Grizzek = 1009;

    protected static readonly Vector3 Field = new(130, 0, 198);

    protected ScriptedClient Fighter(string name = "Alice", int characterId = 1, short level = 1, Place? place = null, Action<SavedCharacter>? prepare = null)
    {
        var client = EnterZone(name, place ?? new Place(Meadow, Field), characterId, character =>
        {
            SetLevel(character, level);
            prepare?.Invoke(character);
        });
        Servers.Run(() => client.Player.Zone.Spawners.ToList().ForEach(spawner => spawner.Stop()));
        client.Received.Clear();
        return client;
    }

    /// <summary>Sets the level, the total experience that it takes, and full health.</summary>
    protected static void SetLevel(SavedCharacter character, short level)
    {
        character.Info.level = level;
        character.Info.exp = ServerTables.All.loaderExpHp.GetExpAcc(level);
        character.Info.curHP = int.MaxValue;
    }

    protected Actor Spawn(ScriptedClient beside, int characterId, float east = 1.5f, float north = 0)
    {
        Actor actor = null!;
        Servers.Run(() => actor = beside.Player.Zone.Spawn(characterId, beside.Actor.Position + new Vector3(east, 0, north)));
        return actor;
    }

    /// <summary>Makes every attack on <paramref name="victim"/> hit.</summary>
    protected void NeverMiss(Actor victim) => Servers.Run(() => victim.Ai.characterStat.SetStat(eStat.DodRate, -1000));

    internal static CS_BattleCommand Blow(ScriptedClient client, Actor target) =>
        new() { command = new UserCommand { type = eActionType.Attack1, targetZid = target.Id, pos2 = client.Actor.Spot } };

    internal static CS_BattleCommand Cast(ScriptedClient client, int skillId, Actor target) =>
        new() { command = new UserCommand { type = eActionType.SkillUse, skillId = skillId, targetZid = target.Id, pos2 = client.Actor.Spot } };

    protected static List<ActionResult> ResultsOn(ScriptedClient client, Actor actor) => [.. client.UpdatesOf(actor).SelectMany(update => update.listActionResult)];
}
