using LocalServer;
using VYRShareLib;

namespace ClientTests;

/// <summary>Fights like a player who never dodges: attacks the nearest monster, uses every ready skill, and drinks a potion when its health is low.</summary>
public sealed class Champion(ScriptedClient client, bool drinks = true)
{
    const int DrinkBelowPercent = 65;
    const double Stride = 0.2;

    readonly Item _potion = client.Player.Character.Backpack.Where(item => item.Row.itemType == eItemType.HealingPotion).MaxBy(item => item.Row.etcValue)!;
    readonly Dictionary<int, double> _readyAt = [];
    readonly Queue<SkillUnit> _steps = [];
    SkillSequence _skill = null!;
    double _busyUntil;

    public long PotionsUsed { get; private set; }

    /// <summary>Must be called ten times a second.</summary>
    public void Act(IEnumerable<Actor> foes)
    {
        var self = client.Actor;
        var now = client.Actor.Zone.Now;
        if (drinks && self.Record.currentHP * 100L < self.Record.maxHP * DrinkBelowPercent)
            Drink();
        if (now < _busyUntil || foes.Where(foe => foe is { IsSpawned: true, IsDead: false }).MinBy(self.DistanceTo) is not { } foe)
            return;
        if (self.HasInRange(foe, self.Ai.AttackRange))
        {
            self.Stop();
            _busyUntil = now + Strike(self, foe);
            return;
        }
        _steps.Clear();
        self.WalkTo(foe.Position, foe.Ai.Radius + self.Ai.Radius);
        _busyUntil = now + Stride;
    }

    void Drink()
    {
        var before = _potion.count;
        client.Send(new CS_ItemUse { useItem_mId = _potion.mId, useItemCount = 1 });
        PotionsUsed += before - _potion.count;
    }

    /// <returns>duration of the attack in seconds</returns>
    double Strike(Actor self, Actor foe)
    {
        if (_steps.Count == 0 && client.Player.Character.SkillSlots.Values.Select(id => SkillBook.Find(client.Player.Character, id)!).FirstOrDefault(IsReady) is { } ready)
        {
            _skill = ready;
            _readyAt[ready.id] = self.Zone.Now + ready.CoolTimeSec;
            ready.units.ForEach(_steps.Enqueue);
        }
        if (!_steps.TryDequeue(out var step))
        {
            client.Send(FightTest.Blow(client, foe));
            return self.Ai.AtkIntervalTimeF(eActionType.Attack1);
        }
        client.Send(FightTest.Cast(client, _skill.id, _skill.IsSelfCast ? self : foe));
        return step.EndTimeSec;

        bool IsReady(SkillSequence known) => !known.IsMoveingSkill && self.Zone.Now >= _readyAt.GetValueOrDefault(known.id);
    }
}
