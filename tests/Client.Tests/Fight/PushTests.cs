using System.Numerics;
using LocalServer;
using VYRShareLib;

namespace ClientTests;

public sealed class PushTests : HudGame
{
    const int TailSweep = 50911;

    [Fact]
    public void A_player_who_approaches_a_pushed_monster_sees_its_true_position()
    {
        EnterAlone();
        var attacker = Stage.Bot("Mira", east: 90).Player.Actor;
        var slime = Stage.Spawn(Slime, east: 91, north: 0);
        Stage.Run(() =>
        {
            StatusEffects.Apply(slime, TailSweep, attacker, seconds: 60);
            attacker.Shift(slime.Position + Vector3.UnitX);
        });
        Play(Stage.StepTo(slime.Position.X - 10, slime.Position.Z));
        Until(() => Zone.FindCharacterByZid(slime.Id) != null);
        Assert.InRange(Shown(slime).Transform.Position.Distance2D(slime.Position), 0, 0.01f);
    }
}
