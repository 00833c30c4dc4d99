using LocalServer;
using VYRShareLib;

namespace ClientTests;

public class AttackTests : FightTest
{
    const int SplittingBlow = 101, WideCleave = 102;

    [Fact]
    public void An_attack_is_confirmed_at_once_but_does_damage_when_the_weapon_lands()
    {
        var alice = Fighter();
        var slime = Spawn(alice, Slime);
        NeverMiss(slime);
        var answer = alice.Ask<SC_BattleCommand>(Blow(alice, slime));
        Assert.Equal(eActionResult.Success, answer.ret);
        Assert.Equal(slime.Id, answer.taretZid);
        Assert.Equal(eActionResultType.NormalAttack, answer.actionResult!.type);
        Assert.Equal(1, answer.actionResult.skillUnitId);
        Assert.Equal(eCharacterState.Battle, alice.Actor.State);

        Pass(alice.Actor.Ai.AtkApplyTimeF(eActionType.Attack1) - 0.1);
        Assert.Equal(slime.Record.maxHP, slime.Record.currentHP);
        Pass(0.2);
        Assert.Equal(slime.Record.maxHP - answer.actionResult.amount, alice.UpdatesOf(slime).Last().curHP);
        Assert.Equal((eCharacterState.Battle, alice.Actor), (slime.State, slime.Mind!.Target));
    }

    [Theory]
    [InlineData("out of range")]
    [InlineData("before its time")]
    [InlineData("by the dead")]
    [InlineData("from where he cannot be")]
    [InlineData("at himself")]
    [InlineData("at a townsman")]
    [InlineData("skill not learned")]
    [InlineData("skill not in its slot")]
    [InlineData("skill cooling down")]
    [InlineData("skill out of range")]
    public void An_invalid_attack_is_rejected_and_changes_nothing(string fault)
    {
        var alice = Fighter(level: fault == "skill not in its slot" ? (short)4 : (short)1);
        var target = fault == "at himself" ? alice.Actor : Spawn(alice, fault == "at a townsman" ? 2001 : Slime, fault.EndsWith("range") ? 9 : 1.5f);
        var request = fault.StartsWith("skill") ? Cast(alice, fault.StartsWith("skill not") ? WideCleave : SplittingBlow, target) : Blow(alice, target);
        if (fault is "before its time" or "skill cooling down")
            alice.Send(fault == "before its time" ? Blow(alice, Spawn(alice, Slime, -1.5f)) : Cast(alice, SplittingBlow, Spawn(alice, Slime, -1.5f)));
        if (fault == "by the dead")
            Servers.Run(() => Servers.Game.Fight.Slay(alice.Actor, killer: null));
        if (fault == "from where he cannot be")
        {
            target = Spawn(alice, Slime, 50);
            request.command = new UserCommand { type = eActionType.Attack1, targetZid = target.Id, pos2 = target.Spot };
        }
        var state = alice.Actor.State;

        var answer = alice.Ask<SC_BattleCommand>(request);
        Assert.Equal(fault.StartsWith("skill") ? eActionResult.SkillFail : eActionResult.AttackFail, answer.ret);
        Assert.Empty(alice.Sections.SelectMany(told => told.battlePackageList));
        Pass(2);
        Assert.Equal((target.Record.maxHP, eCharacterState.Alive, state), (target.Record.currentHP, target.State, alice.Actor.State));
    }

    [Fact]
    public void An_attack_may_arrive_early_but_the_next_one_must_wait_for_longer()
    {
        const double Early = 0.4;
        var alice = Fighter();
        var interval = alice.Actor.Ai.AtkIntervalTimeF(eActionType.Attack1) - Early;
        Assert.Equal(eActionResult.Success, Strike());
        Pass(interval);
        Assert.Equal(eActionResult.Success, Strike());
        Pass(interval);
        Assert.Equal(eActionResult.AttackFail, Strike());

        eActionResult Strike() => alice.Ask<SC_BattleCommand>(Blow(alice, Spawn(alice, Slime))).ret;
    }

    [Fact]
    public void Attacks_sent_as_early_as_possible_are_no_faster_in_the_long_run()
    {
        const double Seconds = 10, Step = 0.05;
        const int Charge = 105;
        var alice = Fighter(level: 30);
        var strikes = 0;
        for (var time = 0.0; time < Seconds; time += Step)
        {
            var slime = Spawn(alice, Slime);
            var isStruck = alice.Ask<SC_BattleCommand>(Blow(alice, slime)).ret == eActionResult.Success;
            if (isStruck)
            {
                strikes++;
                // Skills must not let the next attack begin sooner.
                alice.Send(Cast(alice, SplittingBlow, slime));
                alice.Send(Cast(alice, Charge, slime));
            }
            Pass(Step);
        }
        Assert.Equal(1 + (int)(Seconds / alice.Actor.Ai.AtkIntervalTimeF(eActionType.Attack1)), strikes);
    }

    [Fact]
    public void A_kill_sends_its_rewards_before_the_death_and_combat_ends_after_a_pause()
    {
        var alice = Fighter(prepare: character => character.Info.exp = 205);
        var slime = Spawn(alice, Slime);
        List<PlayerEvent> playerEvents = [];
        Servers.Game.PlayerEvents.On(PlayerEventKind.Killed, playerEvents.Add);
        Servers.Game.PlayerEvents.On(PlayerEventKind.ReachedLevel, playerEvents.Add);
        NeverMiss(slime);
        Servers.Run(() => slime.Ai.SetCurrentHP(1));
        var life = alice.Actor.Record.maxHP;
        alice.Send(Blow(alice, slime));
        Pass(1);

        var pay = alice.Received.OfType<SC_ItemObtain>().Single();
        var rise = alice.Received.OfType<SC_LevelUp>().Single();
        var death = alice.Sections.Single(told => told.dieCharList.Contains(slime.Id));
        Assert.Equal(SC_ItemObtain.eObtainType.Monster, pay.obtainType);
        Assert.Equal(slime.Id, pay.monsterzId);
        Assert.Equal(12, pay.gainExp);
        Assert.Equal(217, pay.exp);
        Assert.True(alice.Received.IndexOf(pay) < alice.Received.IndexOf(rise));
        Assert.True(alice.Received.IndexOf(rise) < alice.Received.IndexOf(death));
        Assert.Equal((eActionType.Dead, alice.Actor.Id), (death.battlePackageList.Single().type, death.battlePackageList[0].zId2));
        Assert.Equal((3, 2, 109), (rise.level, rise.gainSP, alice.Received.OfType<SC_SkillGain>().Single().gainSkill.skillId));
        var update = death.charUpdatePackageList.Single(news => news.zId == alice.Actor.Id);
        Assert.Equal(1, update.oldlevel);
        Assert.Equal(3, update.level);
        Assert.Equal(update.maxHP, update.curHP);
        Assert.True(update.maxHP > life);
        Assert.Equal([(PlayerEventKind.ReachedLevel, 2), (PlayerEventKind.ReachedLevel, 3), (PlayerEventKind.Killed, Slime)],
            playerEvents.Select(playerEvent => (playerEvent.Kind, playerEvent.Id)));

        Pass(6);
        Assert.Equal(eCharacterState.Battle, alice.Actor.State);
        Pass(2);
        Assert.Equal(eCharacterState.Alive, alice.UpdatesOf(alice.Actor).Last().charState);
        Restart();
        var again = EnterZone("Alice").Player.Character;
        Assert.Equal(((short)3, 217L, (short)1), (again.Info.level, again.Info.exp, again.Skills[109]));
    }

    [Fact]
    public void Players_fight_outside_safe_areas_unless_a_rule_says_otherwise()
    {
        var camp = Place.AtSpawner(Meadow) with { Scatter = 0 };
        var alice = Fighter(place: camp);
        var bob = Fighter("Bobby", place: camp);
        bool Strikes()
        {
            Pass(2);
            return alice.Ask<SC_BattleCommand>(Blow(alice, bob.Actor)).ret == eActionResult.Success;
        }
        Assert.False(Strikes());
        Servers.Run(() => Array.ForEach([alice, bob], client => Servers.Game.Travel.To(client.Player, new Place(Meadow, Field))));
        Assert.True(Strikes());
        Servers.Game.Fight.Rules.Add((_, _) => false);
        Assert.False(Strikes());
    }

    [Fact]
    public void The_stats_for_damage_against_players_damage_reduction_and_shock_take_effect()
    {
        var alice = Fighter(level: 40);
        var bob = Fighter("Bobby", level: 40);
        void Give(Actor actor, eStat stat, int value) => Servers.Run(() => actor.Ai.characterStat.SetStat(stat, value));
        FixDamage(alice.Actor);
        var onPlayer = Strike(alice, bob.Actor).amount;
        var onMonster = Strike(alice, Spawn(alice, Slime)).amount;

        Give(alice.Actor, eStat.PVPDmg, 100);
        var more = Strike(alice, bob.Actor).amount;
        Assert.True(more > onPlayer);
        Give(bob.Actor, eStat.PVPDef, 100);
        var less = Strike(alice, bob.Actor).amount;
        Assert.True(less < more);
        Give(bob.Actor, eStat.ReduceDmg, 5);
        Assert.Equal((less - 5, onMonster), (Strike(alice, bob.Actor).amount, Strike(alice, Spawn(alice, Slime)).amount));

        // Protects Alice from the stun of Grizzek's slam.
        Give(alice.Actor, eStat.ImmuneStun, 100);
        Give(alice.Actor, eStat.ShockDmg, 100);
        Assert.Equal((5, 0), (Strike(alice, Spawn(alice, Slime)).shockTime, Strike(alice, Spawn(alice, Grizzek)).shockTime));
    }

    [Fact]
    public void Loaded_bullets_do_more_damage_to_the_race_that_they_are_made_for()
    {
        const int axe = 2111400, wolfsbane = 1141;
        var alice = Fighter(level: 30);
        var bag = alice.Player.Character.Backpack;
        Servers.Run(() =>
        {
            Goods.Give(alice.Player, SC_ItemObtain.eObtainType.Cheat, [new ItemIdCountPair(axe, 1), new(wolfsbane, 9)]);
            Gear.Wear(alice.Player, bag.Find(item => item.itemId == axe)!, eEquipSlot.WeaponTwo);
        });
        FixDamage(alice.Actor);
        var slot = new QuickSlot { slotIndex = 1, mId = bag.Find(item => item.itemId == wolfsbane)!.mId };
        alice.Player.Character.QuickSlots.Add(slot);
        var plain = Strike(alice, Spawn(alice, Wolf)).amount;
        slot.isOn = true;
        Assert.True(Strike(alice, Spawn(alice, Wolf)).amount > plain);
    }

    [Fact]
    public void A_stat_bonus_from_a_feature_is_removed_at_the_next_refresh()
    {
        var bonus = 100;
        Servers.Game.Fight.CalculatingStat += (_, stat) => stat.AddStatUnit(eStat.HpMax, bonus);
        var alice = Fighter();
        var most = alice.Actor.Record.maxHP;
        bonus = 0;
        Servers.Run(() => Stats.Refresh(alice.Player));
        Assert.Equal((most - 100, most - 100), (alice.UpdatesOf(alice.Actor).Single().maxHP, alice.Actor.Record.currentHP));
    }

    [Fact]
    public void Death_in_the_tombs_names_the_killer_and_costs_experience_but_no_level()
    {
        var alice = Fighter(level: 20, place: Place.AtSpawner(4, 2), prepare: character => character.Info.exp += 5);
        Servers.Run(() => alice.Actor.Ai.SetCurrentHP(1));
        Spawn(alice, Grizzek, 1);
        Pass(4);
        Assert.True(alice.Actor.IsDead);
        Assert.Equal((eCommonResult.CharacterDie, Grizzek), (alice.Received.OfType<SC_ItemDrop>().Single().result, alice.Take<SC_ItemDrop>().attackerCharId));
        Assert.Equal((-5L, (short)20), (alice.Take<SC_ItemObtain>().gainExp, alice.Player.Character.Info.level));
        Assert.Equal(alice.Actor.Record.maxHP, alice.Ask<SC_ZoneMySpawn>(new CS_ZoneReSpawn()).character.currentHP);
    }

    /// <summary>Makes all attacks of an actor do equal damage.</summary>
    void FixDamage(Actor actor) => Servers.Run(() =>
    {
        var stats = actor.Ai.characterStat;
        stats.SetStat(eStat.DmgMin, 50);
        stats.SetStat(eStat.DmgMax, 50);
        stats.SetStat(eStat.CriRate, -1000);
    });

    ActionResult Strike(ScriptedClient attacker, Actor victim)
    {
        NeverMiss(victim);
        Pass(2);
        return attacker.Ask<SC_BattleCommand>(Blow(attacker, victim)).actionResult!;
    }
}
