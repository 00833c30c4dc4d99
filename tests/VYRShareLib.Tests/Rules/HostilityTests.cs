/*
 * Checks who is an enemy or a friend of whom, which targets a skill accepts, and whether a target
 * can be reached. Most tests create characters with Actors and change one property at a time, so
 * later assertions build on the state left by earlier ones. Each test starts with a new
 * PathFindManager, because navigation meshes are held in that singleton. Only the flight time test
 * needs data tables and installs them itself.
 */
using VYRShareLib;

namespace VYRShareLibTests.Rules;

[Collection(nameof(DataManager))]
public sealed class HostilityTests : IDisposable
{
    public HostilityTests() => PathFindManager.Reinstall();

    public void Dispose() => PathFindManager.Uninstall();

    /// <summary>
    /// Hostility is asked first, so a pair that counts as both shows up as "enemy".
    /// </summary>
    static string Relation(CharacterAi self, CharacterAi target, bool isGuildFriendly = false, HashSet<long>? enemies = null, HashSet<long>? allies = null) =>
        CharacterHelper.IsHostile(self, target, isGuildFriendly, enemies, allies) ? "enemy"
        : CharacterHelper.IsFriendly(self, target, isGuildFriendly, enemies, allies) ? "friend" : "neither";

    [Fact]
    public void Each_pair_of_relationships_is_hostile_friendly_or_neutral()
    {
        eRelationship[] all = [eRelationship.User, eRelationship.Monster, eRelationship.NeutralNPC, eRelationship.FriendlyNPC, eRelationship.HostileNPC,
            eRelationship.PeaceNPC, eRelationship.AllEnemy];
        // Each string is the view of one relationship, with the targets in the order of all. The
        // relation is not symmetric: AllEnemy is hostile to User, but the last sign in the User
        // line is a dot.
        string Line(eRelationship own) => string.Concat(all.Select(target =>
            CharacterHelper.IsHostileRelationship(own, target) ? 'H'
            : CharacterHelper.IsFriendlyRelationship(own, target) ? 'F' : '.'));
        Assert.Equal([".H.F.F.", "HF.HH..", ".......", "FH.FH..", ".H.HF..", ".......", "HHHHH.H"], all.Select(Line));
        Assert.False(CharacterHelper.IsHostileRelationship((eRelationship)7, eRelationship.User));
    }

    [Fact]
    public void Hostility_depends_on_party_guild_and_outlaw_state()
    {
        CharacterAi a = Actors.Make(), b = Actors.Make();
        Assert.Equal(("neither", "neither"), (Relation(a, b), Relation(a, a)));
        a.SetGuildId(5);
        b.SetGuildId(5);
        Assert.Equal(("neither", "friend"), (Relation(a, b), Relation(a, b, isGuildFriendly: true)));
        b.SetGuildId(6);
        // Guild 6 is an enemy by the first set. If it is in both sets, the alliance wins, and in
        // neither set it is neutral.
        Assert.Equal(("enemy", "friend", "neither"), (Relation(a, b, isGuildFriendly: true, [6]), Relation(a, b, isGuildFriendly: true, [6], [6]), Relation(a, b, isGuildFriendly: true)));
        // A shared party outweighs the guild enmity that was just shown.
        a.SetPartyId(1);
        b.SetPartyId(1);
        Assert.Equal("friend", Relation(a, b, isGuildFriendly: false, [6]));

        var guard = Actors.Make(eRelationship.FriendlyNPC, eNPCType.Guard);
        Assert.Equal("friend", Relation(guard, b));
        b.SetChao(1);
        Assert.Equal("enemy", Relation(guard, b));
        // Reset first, so that the next result comes from the purple state alone.
        b.SetChao(0);
        b.SetPurple(true);
        Assert.Equal("enemy", Relation(guard, b));

        CharacterAi tower = Actors.Make(eRelationship.HostileNPC, eNPCType.ManorGuardian), monster = Actors.Make(eRelationship.Monster);
        // The relationship table alone makes monsters hostile to a HostileNPC. A manor guardian is
        // exempt until a guild owns it.
        Assert.Equal("neither", Relation(monster, tower));
        tower.SetGuildId(5);
        Assert.Equal("enemy", Relation(monster, tower));

        // Confusion turns the character against its own party member and a peaceful NPC, and its
        // amount of -9 gives a sight of 9. The Transparency NPC is still left alone.
        a.OnAddConfusionStatusEffectUnit(-9);
        Assert.Equal((9, "enemy", "enemy"), (a.CalcSight(), Relation(a, b), Relation(a, Actors.Make(eRelationship.PeaceNPC))));
        Assert.Equal("neither", Relation(a, Actors.Make(eRelationship.NeutralNPC, eNPCType.Transparency)));
    }

    [Fact]
    public void Skill_target_filters_select_by_relationship_and_party()
    {
        CharacterAi self = Actors.Make(), other = Actors.Make(), monster = Actors.Make(eRelationship.Monster);
        // Lists the accepted filters in the order of their enum values, which the expected texts
        // rely on.
        string Fits(CharacterAi target) => string.Join(" ", Enum.GetValues<eTargetFilter>()
            .Where(filter => SkillHelper.CheckTargetFilter(filter, self, target, isGuildFriendly: true, (HashSet<long>?)null, allianceGuildIDs: null)));
        Assert.Equal(("All Self NuetralEnemy", "All NuetralEnemy", "All Enemy NuetralEnemy"), (Fits(self), Fits(other), Fits(monster)));
        // Joining a party makes the character a Friend of itself as well, and takes both players
        // out of NuetralEnemy.
        self.SetPartyId(3);
        other.SetPartyId(3);
        Assert.Equal(("All Friend Self Party", "All Friend Party"), (Fits(self), Fits(other)));
        // During its peace cooldown a monster no longer counts as an enemy, so only All is left.
        monster.cooldownPeace = 1;
        Assert.Equal("All", Fits(monster));
    }

    [Fact]
    public void CanShot_needs_a_line_of_sight_or_a_path_within_the_range()
    {
        var self = Actors.Make(x: 4, z: 5);
        bool Reaches(float x, float z, float range) => self.CanShot(new(x, 0, z), range, 1);
        // There is no mesh yet. A target 2.05 away is close enough even with range 0, but one 3.5
        // away needs a line of sight or a path and is refused despite range 3.
        Assert.True(Reaches(6.05f, 5, 0));
        Assert.False(Reaches(7.5f, 5, 3));

        // Two rooms side by side, with a path around the wall between them.
        PathFindManager.Instance.AddNavMesh(GroundPlan.ToMesh(Actors.Zone, 10, "...", ". .", ". ."));
        Assert.True(Reaches(4, 25, 20));
        Assert.False(Reaches(4, 25, 19.5f));
        // The target is 20 away in a straight line, but the wall blocks it. The path around the
        // wall is about 41.7 long, so 25 is too short and 45 is enough.
        Assert.False(Reaches(24, 5, 25));
        Assert.True(Reaches(24, 5, 45));

        CharacterAi far = Actors.Make(x: 24, z: 5), near = Actors.Make(x: 4, z: 12);
        // Distance subtracts both radii of 1, so 20 becomes 18 and 7 becomes 5. DistanceSqr is
        // taken between the centres.
        Assert.Equal((18, 5, 400), (self.Distance(far), self.Distance(near), self.DistanceSqr(far)));
        // The path bends at the wall corners (10, 20) and (20, 20), which gives the three parts of
        // this sum.
        Assert.Equal(MathF.Sqrt(36 + 225) + 10 + MathF.Sqrt(16 + 225), self.CalcPathDist(far), 0.1f);
        Assert.True(self.CanShot(near));
        Assert.False(self.CanShot(far));
        Assert.False(self.IsTargetInRange(near, 4.5f, checkMargin: false));
        near.SetMoveSpeed(5);
        // The distance is still 5, so for this moving target the margin makes up at least 1.7.
        Assert.True(self.IsTargetInRange(near, 3.3f, checkMargin: true));
        // The height of 3 in the direction is ignored. A target at the character's own position
        // gives 0 instead of NaN.
        Assert.Equal((90f, 0f), (self.Angle(new(0, 0, 5), new(0, 3, 1)), self.Angle(self.position, new(0, 0, 1))));
        Assert.True(SkillHelper.GetSkillMoveDest(self, near, new SkillUnit(), out var dest, out _, out _));
        // The move stops where the two characters touch: 12 - 1 - 1 = 10.
        Assert.Equal(0, dest.clampedPosition.Distance2D(new(4, 0, 10)), 0.01f);

        // Now a river covers z 10 to 20. Stopping 2 units before the target at 20.5 would end at
        // 18.5, in the water.
        PathFindManager.Instance.AddNavMesh(GroundPlan.ToMesh(Actors.Zone, 10, ".", "~", "."));
        Assert.True(SkillHelper.GetSkillMoveDest(self, Actors.Make(x: 4, z: 20.5f), new SkillUnit(), out dest, out _, out _));
        Assert.InRange(dest.clampedPosition.Z, 20, 20.2f); // the skill's destination is on the far bank, not in the river
    }

    /// <summary>
    /// All types use the same speed of 10 and distance of 1. The arrow needs 1 / 10 = 0.1, the
    /// missile 0.5, and the ray arrives at once.
    /// </summary>
    [Theory]
    [InlineData(eRemoteEffectType.Missile, 0.5f)]
    [InlineData(eRemoteEffectType.Arrow, 0.1f)]
    [InlineData(eRemoteEffectType.Ray, 0)]
    public void Flight_time_of_a_projectile_depends_on_its_type(eRemoteEffectType type, float expected)
    {
        DataManager.Reinstall();
        DataManager.Instance.AddLoader(new LoaderEffect
        {
            _effectDataDict = new() { [1] = new EffectRemoteData { id = 1, speed = 10, remoteType = type }, [2] = new EffectLinkData { id = 2 } },
        }, 0);
        DataManager.Instance.InitLoaderInstance();
        // Effect 2 is a link and not a projectile, and effect 3 has no row. Both give 0.
        Assert.Equal((expected, 0, 0), (SkillHelper.GetRemoteEffectLifeTime(1, 1), SkillHelper.GetRemoteEffectLifeTime(2, 1), SkillHelper.GetRemoteEffectLifeTime(3, 1)));
        DataManager.Uninstall();
    }
}
