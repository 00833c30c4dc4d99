using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using VYRShareLib;

namespace VYRClient;

// Finds targets for the player's character.
public partial class ZonePlayer
{
    public const int targetCandidateMax = 3;
    public const float filterDistTargetCandidate = 30;

    TargetSelector Selector => field ??= new(this);

    public List<ZoneCharacterControl> targetCandidateList => Selector.Candidates;

    /// <param name="charId">character id of the monsters to search for; 0 for any</param>
    public bool FindAutoBattleTarget([NotNullWhen(true)] out ZoneCharacterControl? target, Vector3 center, float radius, int charId) =>
        Selector.FindAutoTarget(out target, center, radius, charId);

    public bool GetManualTarget([NotNullWhen(true)] out ZoneCharacterControl? target) => Selector.FindSelected(out target);
    public bool FindManualEnemy([NotNullWhen(true)] out ZoneCharacterControl? target) => Selector.FindNear(out target);
    public List<ZoneCharacterControl> FindTargetCandidateList() => Selector.ListBest();
    [PublicAPI] public List<ZoneCharacterControl> FindTargetCandidateList2() => Selector.ListNearest();
    [PublicAPI] public float CalculateDistanceScore(Vector3 position) => Selector.Nearness(position);
    [PublicAPI] public ZoneCharacterControl? FindCollectionTarget(int charId) => Selector.FindCollectable(charId);

    /// <summary>Selects targets for auto play, the attack buttons and the HUD's target cards.</summary>
    sealed class TargetSelector(ZonePlayer self)
    {
        const float JPadSelectRange = 30;
        const float CloseReach = 4;
        const float filterDistManualNormalAttack = 6, filterPCAngleManualNormalAttack = 60, filterCameraAngleManualNormalAttack = 25;
        const float PartyFoeBonus = 10000, PlayerDamageWeight = 100, PeacefulHandicap = 1000, AsideHandicap = 100000;
        const int HostilePlayerScore = 100, OtherPlayerScore = 10;

        static readonly Comparison<ZoneCharacterControl> NearestFirst = static (a, b) => a.aggroValue.CompareTo(b.aggroValue);
        static readonly Comparison<ZoneCharacterControl> HighestFirst = static (a, b) => b.aggroValue2.CompareTo(a.aggroValue2);
        static readonly Comparison<ZoneCharacterControl> LeftmostFirst = static (a, b) => ScreenX(a).CompareTo(ScreenX(b));

        public readonly List<ZoneCharacterControl> Candidates = [];

        readonly List<ZoneCharacterControl> canAttackTargetList = [];

        static List<ZoneCharacterControl> Characters => ZoneManager.Instance.ZCCList;

        static float ScreenX(ZoneCharacterControl character) => ZoneCameraMain.Instance.mainCam!.WorldToScreen(character.Transform.Position).X;

        public bool FindAutoTarget([NotNullWhen(true)] out ZoneCharacterControl? target, Vector3 center, float radius, int charId)
        {
            target = self.curEnemy.Get();
            if (target != null && self.IsValidAttackTarget(target).IsOk())
                return true;
            self.ResetCurEnemy();
            if (self.IsAssisting())
                return FindAssistTarget(out target);
            canAttackTargetList.Clear();
            // Lists recent attackers first, even if their character id is not charId.
            ListAttackers();
            if (canAttackTargetList.Count == 0)
                ListHostiles(center, radius, charId);
            return TakeBest(out target);
        }

        bool FindAssistTarget([NotNullWhen(true)] out ZoneCharacterControl? target)
        {
            target = null;
            var member = self.partyAssistTarget.Get();
            if (member == null || !ZoneCharacterControl.IsValidZcc(member) || member.GetCharacterAi().charGuId != self.partyAssistGuid)
            {
                member = ZoneManager.Instance.FindCharacterByGuId(self.partyAssistGuid);
                if (member == null || !ZoneCharacterControl.IsValidZcc(member))
                    return false;
                self.SetPartyAssistTarget(member);
            }
            var foe = member.TargetCur.Get();
            if (foe != null && self.IsValidAttackTarget(foe).IsOk() && !self.IsUnReachableTarget(foe))
                target = foe;
            return target != null;
        }

        void ListAttackers()
        {
            // The loop may remove entries, because a Dictionary allows that during enumeration.
            foreach (var (zid, damage) in self.DamageAggroTable)
            {
                var other = ZoneManager.Instance.FindCharacterByZid(zid);
                if (other == null || !self.IsValidAttackTarget(other).IsOk() || HasAggroExpired(other))
                    self.RemoveAggroTable(zid);
                // Skips players whom auto play must not attack (CheckAutoCounter).
                else if (self.IsAttackable(other) && !self.CheckAutoCounter(other))
                    // Counts a player as farther away, so that auto play prefers monsters.
                    Rank(other, handicap: other.GetCharacterAi().IsUser() ? damage * PlayerDamageWeight : 0);
            }
        }

        void ListHostiles(Vector3 center, float radius, int charId)
        {
            foreach (var other in Characters)
            {
                var ai = other.GetCharacterAi();
                other.aggroValue = 0;
                var isWanted = charId == 0 || ai.charId == charId;
                if (!isWanted || ai.Distance(center) > radius)
                    continue;
                // Skips characters that auto play must not attack, for example monsters that another player already fights (CheckMannerMode).
                if (!self.IsValidHostile(other) || !self.IsAttackable(other) || self.CheckAutoCounter(other) || self.CheckMannerMode(other))
                    continue;
                var victim = other.TargetCur.Get();
                var attacksParty = victim != null && IsInParty(victim.GetCharacterAi());
                Rank(other, handicap: attacksParty ? -PartyFoeBonus : 0);
            }
        }

        /// <summary>Adds a possible target. The one with the lowest sum of walking distance and <paramref name="handicap"/> is chosen.</summary>
        void Rank(ZoneCharacterControl other, float handicap)
        {
            other.aggroValue = other.GetCharacterAi().CalcPathDist(self.Ai) + handicap;
            canAttackTargetList.Add(other);
        }

        bool TakeBest([NotNullWhen(true)] out ZoneCharacterControl? target)
        {
            // Sorts by walking distance plus handicap, which Rank has stored in aggroValue.
            canAttackTargetList.Sort(NearestFirst);
            target = canAttackTargetList.Count > 0 ? canAttackTargetList[0] : null;
            canAttackTargetList.Clear();
            return target != null;
        }

        /// <summary>Finds the character that has provoked the player; otherwise the picked character, otherwise the current enemy.</summary>
        public bool FindSelected([NotNullWhen(true)] out ZoneCharacterControl? target)
        {
            foreach (var selected in (ReadOnlySpan<ZoneCharacterControl?>)[self.GetProvokeTarget(except: null), self.pickingZCC.Get(), self.curEnemy.Get()])
            {
                target = selected;
                if (target != null && ZoneCharacterControl.IsValidZcc(target))
                    return true;
            }
            target = null;
            return false;
        }

        /// <summary>Finds a target in reach. Characters that have fought against the player come first.</summary>
        public bool FindNear([NotNullWhen(true)] out ZoneCharacterControl? target)
        {
            canAttackTargetList.Clear();
            foreach (var other in Characters)
            {
                // Skips innocent players, unless they have attacked the player recently.
                if (!self.IsValidAttackTarget(other).IsOk() || (IsInnocent(other) && HasAggroExpired(other)))
                    continue;
                var ai = other.GetCharacterAi();
                var distance = self.Ai.Distance(ai);
                var reach = MathF.Max(filterDistManualNormalAttack, MathF.Max(self.Ai.AttackRange, ai.AttackRange));
                if (distance > reach)
                    continue;
                var hasFought = self.GetAggroTableValue(ai.zId) > 0;
                if (hasFought)
                {
                    Rank(other, handicap: 0);
                    continue;
                }
                if (ai.IsUser())
                    continue;
                if (IsAhead(ai))
                    Rank(other, handicap: PeacefulHandicap);
                else if (distance <= CloseReach && self.Ai.CanShot(ai))
                    Rank(other, handicap: AsideHandicap);
            }
            return TakeBest(out target);
        }

        bool IsAhead(CharacterAi other)
        {
            var eye = ZoneCameraMain.Instance.mainCam!.Transform;
            return other.Angle(self.Ai.position, self.Ai.forward) <= filterPCAngleManualNormalAttack
                && other.Angle(eye.Position, eye.Forward) <= filterCameraAngleManualNormalAttack
                // Skips CanShot for doors, because it fails if the navmesh ends in front of them.
                && (other.IsDoorTrigger() || self.Ai.CanShot(other));
        }

        /// <summary>Returns the possible targets in range and view, best first. The next call reuses the list.</summary>
        public List<ZoneCharacterControl> ListBest()
        {
            Candidates.Clear();
            if (!ZoneManager.IsInstall)
                return Candidates;
            foreach (var other in Characters)
            {
                if (other == self.PC || self.curEnemy.Is(other) || !ZoneCharacterControl.IsValidAlive(other))
                    continue;
                var nearness = Nearness(other.Transform.Position);
                var isOutOfView = nearness == 0;
                if (isOutOfView)
                    continue;
                var score = other.GetCharacterAi().IsUser() ? PlayerScore(other) : MonsterScore(other);
                if (score is null)
                    continue;
                // Stores the priority, by which Candidates is sorted below.
                other.aggroValue2 = score.Value + nearness;
                Candidates.Add(other);
            }
            Candidates.Sort(HighestFirst);
            return Candidates;
        }

        /// <summary>Returns a player's priority as a target, or null if he cannot be one.</summary>
        int? PlayerScore(ZoneCharacterControl player)
        {
            var other = player.GetCharacterAi();
            if (IsInParty(other) || IsSparedByGuild(other))
                return null;
            if ((Options.targetPlayer || Options.targetEnemyGuild) && self.IsHostile(player))
                return HostilePlayerScore;
            return Options.targetPlayer ? OtherPlayerScore : null;
        }

        bool IsSparedByGuild(CharacterAi other)
        {
            if (!self.GetGuildFriendlyOption() || self.Ai.guildId == 0)
                return false;
            if (other.guildId == self.Ai.guildId)
                return true;
            var hasFought = self.GetAggroTableValue(other.zId) != 0;
            return GuildManager.instance.IsAllianceGuild(other.guildId) && !hasFought;
        }

        int? MonsterScore(ZoneCharacterControl monster)
        {
            var other = monster.GetCharacterAi();
            if (!other.IsMonster() || !Options.targetMonster || IsProtectedCastlePart(other))
                return null;
            var isBoss = other.IsBossMonster();
            // Skips monsters that another player already fights, except bosses.
            if (!isBoss && self.CheckMannerMode(monster))
                return null;
            var score = isBoss ? 1 : 0;
            var hasFought = self.GetAggroTableValue(other.zId) >= 1;
            if (hasFought)
                score += 2;
            return score;
        }

        /// <summary>Returns the nearness to the player's character: 1 at its position, 0 out of range or view.</summary>
        public float Nearness(Vector3 position)
        {
            if (self.PC == null || self.cameraMain == null || self.cameraMain.mainCam == null)
                return 0;
            var isOnScreen = self.cameraMain.mainCam.WorldToViewport(position) is { X: >= 0 and <= 1, Y: >= 0 and <= 1 };
            if (!isOnScreen)
                return 0;
            return 1 - Math.Clamp(position.Distance2D(self.Ai.position) / JPadSelectRange, 0, 1);
        }

        /// <summary>Returns the <see cref="targetCandidateMax"/> nearest targets in view, without the current enemy, from left to right.</summary>
        public List<ZoneCharacterControl> ListNearest()
        {
            var view = ZoneCameraMain.Instance;
            Candidates.Clear();
            foreach (var other in Characters)
            {
                var ai = other.GetCharacterAi();
                if (self.curEnemy.Is(other) || !self.IsValidAttackTarget(other).IsOk())
                    continue;
                if ((ai.IsMonster() && !Options.targetMonster) || (ai.IsUser() && !Options.targetPlayer))
                    continue;
                if (!view.IsInViewPost(other.GetCameraFocusBone().Position))
                    continue;
                // Stores the walking distance, by which Candidates is sorted below.
                other.aggroValue = ai.CalcPathDist(self.Ai);
                if (other.aggroValue <= filterDistTargetCandidate)
                    Candidates.Add(other);
            }
            Candidates.Sort(NearestFirst);
            if (Candidates.Count > targetCandidateMax)
                Candidates.RemoveRange(targetCandidateMax, Candidates.Count - targetCandidateMax);
            Candidates.Sort(LeftmostFirst);
            return Candidates;
        }

        /// <summary>Returns the nearest character that has the given character id and belongs to a quest.</summary>
        public ZoneCharacterControl? FindCollectable(int charId) =>
            ZoneManager.Instance.FindAllCharacterByCharId(charId)
                .Where(other => other.IsBehavior(BehaviorID.Quest) && !other.GetZoneCharacterBehavior()!.IsNullQuest())
                .MinBy(other => other.GetCharacterAi().Distance(self.Ai));
    }
}
