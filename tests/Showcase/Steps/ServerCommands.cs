/*
 * Registers two commands for scripted runs, one that directs a resident and one that starts an
 * event. Each acts through servers.Run, and returns the test that tells whether the step is done.
 * What cannot be carried out is thrown as step.Wrong.
 */
using System.Numerics;
using Engine;
using LocalServer;

namespace Showcase;

/// <summary>What scripted runs have the servers do.</summary>
static class ServerCommands
{
    const float BeforeHero = 3;

    public static void Add(LocalServers? servers)
    {
        RunCommands.Add("resident", step =>
        {
            // The hero is the first player in a zone who is no resident. Without servers the
            // search gives null and ends in the same error.
            var hero = servers?.Game.Players.FirstOrDefault(player => player is { Resident: null, IsInZone: true }) ?? throw step.Wrong("the hero is in no zone");
            var resident = servers.Game.Residents.Find(hero.ServerGroupId, step.Word(0, "the name")) ?? throw step.Wrong("there is no such resident");
            servers.Run(() => Order(resident, hero.Actor, step));
            // Holds the run until the resident stands still or has left the zone.
            return () => !resident.Player.IsInZone || !resident.Player.Actor.IsWalking;
        });
        RunCommands.Add("start event", step =>
        {
            if (servers is null) throw step.Wrong("there are no own servers");
            servers.Run(() => servers.Game.Schedule.Start((int)step.Number(0, "the event"), TimeSpan.FromSeconds(step.Number(1, "its seconds"))));
            return static () => true;
        });
    }

    static void Order(Resident resident, Actor hero, RunStep step)
    {
        switch (step.Word(1, "what to do"))
        {
            case "comes":
                // Turned to face the hero: at a hero's angle of 270 it gets 450 % 360 = 90.
                resident.GoTo(Place.Of(hero) with { Position = hero.Position + hero.Spot.GetFoward() * BeforeHero, Angle = (hero.Angle + 180) % 360 });
                break;
            case "walks":
                if (!resident.WalkTo(new Vector3(step.Number(2, "x"), 0, step.Number(3, "z")))) throw step.Wrong("there is no way");
                break;
            case "leaves":
                resident.SignOut();
                break;
            default:
                throw step.Wrong("a resident comes, walks or leaves");
        }
    }
}
