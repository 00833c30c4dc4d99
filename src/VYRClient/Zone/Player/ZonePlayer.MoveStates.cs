using VYRShareLib;

namespace VYRClient;

/// <summary>The states in which the character takes commands, and death.</summary>
public partial class ZonePlayer
{
    abstract class StateBase
    {
        protected const float ForEver = float.MaxValue;

        public virtual void OnBegin(ZonePlayer player, PlayerCommand cmd) { }
        public virtual void OnEnd(ZonePlayer player, PlayerCommand cmd) { }
        public virtual void OnUpdate(ZonePlayer player, PlayerCommand cmd, float delta) { }
    }

    sealed class IdleState : StateBase
    {
        public override void OnBegin(ZonePlayer player, PlayerCommand cmd) => player.fsmStateInfo.EndCurState(ForEver);

        public override void OnUpdate(ZonePlayer player, PlayerCommand cmd, float delta)
        {
            player.TakeSkillInLine();
            if (player.DecideNextState() || player.ProcessCommandAutoPlay(player.curAutoPlay) || !player.isNormalAttackMode)
                return;
            var provoker = player.GetProvokeTarget(player.curEnemy.Get());
            if (provoker != null)
                player.curEnemy.Set(provoker);
            var enemy = player.curEnemy.Get();
            if (enemy != null && player.CanNormalAttack())
                player.CommandNormalAttack(enemy, true);
        }
    }

    sealed class MoveState : StateBase
    {
        /// <summary>A blow has stopped him on his way.</summary>
        bool _isHeldUp;
        /// <summary>Once on each way: whoever gets off goes on by foot.</summary>
        bool _hasRidden;

        public override void OnBegin(ZonePlayer player, PlayerCommand cmd)
        {
            _isHeldUp = _hasRidden = false;
            player.isNormalAttackMode = false;
            if (cmd.IsManualCommand())
                player.RepositionAutoBattleGround();
            if ((player.isHoldMode && cmd.auto) || !player.Ai.CanMove())
            {
                player.BecomeIdle();
                return;
            }
            player.fsmStateInfo.EndCurState(ForEver);
            switch (cmd.moveType)
            {
                case eMoveMethod.Stop:
                    player.MoveStop(true);
                    if (!cmd.auto)
                        player.ShowHoldModeMessege();
                    break;
                case eMoveMethod.Directional:
                    player.MoveDest(cmd.dest, ePathfindMethod.Directional, true);
                    break;
                case eMoveMethod.Normal or eMoveMethod.Long or eMoveMethod.AutoLong:
                    player.MoveStop(false);
                    player.MoveDest(cmd.dest, cmd.moveType == eMoveMethod.AutoLong ? ePathfindMethod.PathFindByLinePath : ePathfindMethod.PathFind, true);
                    break;
            }
        }

        public override void OnUpdate(ZonePlayer player, PlayerCommand cmd, float delta)
        {
            player.CheckPickingZcc();
            // He sits up once he is on his way: there may be none.
            if (!_hasRidden && !player.Legs.IsStop && cmd is { type: ePlayerCommandType.Move, moveType: eMoveMethod.AutoLong })
                _hasRidden = player.RideFar(cmd.dest);
            if (cmd.type != ePlayerCommandType.Move)
                player.NextState(eState.Idle, 0);
            else if (player.DecideNextState())
                return;
            else if (cmd.IsWalk && player.IsHeldFast)
                _isHeldUp = true;
            else if (_isHeldUp)
                player.NextState(eState.Move, 0);
            // Auto play would ask for the same walk for ever.
            else if (player.Legs.HasNoWay)
                GiveUp(player, cmd.auto);
            else if (!player.Ai.CanMove() || player.Legs.IsStop || cmd.auto && player.ProcessCommandAutoPlay(player.curAutoPlay))
            {
                // He hunts on where the player has led him.
                if (!cmd.auto)
                    player.RepositionAutoBattleGround();
                player.BecomeIdle();
            }
            else if (player.Legs.IsUnReachable || player.Legs.IsDestOccupy)
                GiveUp(player, player.Legs.IsUnReachable);
        }

        static void GiveUp(ZonePlayer player, bool endsAutoPlay)
        {
            Refuse("UIBattleMsgNoMove");
            player.NextState(eState.Idle, 0);
            player.ResetCommand();
            player.MoveStop(true);
            if (endsAutoPlay)
                player.ClearAutoPlay(false);
        }
    }

    sealed class ChaseState : StateBase
    {
        const float DismountDistance = 10, Doorstep = 1.5f, ClosingSeconds = 0.5f;

        public override void OnBegin(ZonePlayer player, PlayerCommand cmd) => player.fsmStateInfo.EndCurState(ForEver);

        public override void OnUpdate(ZonePlayer player, PlayerCommand cmd, float delta)
        {
            if (player.DecideNextState())
                return;
            if (!cmd.HasCommand())
                Halt(player);
            else if (!player.CanChase(cmd))
                FindNoWay(player, cmd);
            else if (player.CheckCmdRange(cmd))
                Arrive(player, cmd);
            else if (player.isHoldMode && cmd.auto && player.isCurEnemyAuto)
            {
                player.ResetCurEnemy();
                cmd.Clear();
            }
            else if (player.isHoldMode && !cmd.auto)
            {
                player.ShowHoldModeMessege();
                GiveUp(player);
            }
            else if (cmd.auto && player.ProcessCommandAutoPlay(player.curAutoPlay))
                player.BecomeIdle();
            else if (cmd.GetTarget() is { } target)
                Approach(player, cmd, target.GetCharacterAi());
        }

        static void Arrive(ZonePlayer player, PlayerCommand cmd)
        {
            if (!cmd.targetRef.Is(player.PC))
                player.unReachableTargets.Clear();
            switch (cmd.type)
            {
                case ePlayerCommandType.Interaction: player.NextState(eState.Interaction, 0); break;
                case ePlayerCommandType.Attack: player.NextState(eState.NormalAttack, 0); break;
                case ePlayerCommandType.Skill: player.NextState(eState.UseSkill, 0); break;
                default: GiveUp(player); break;
            }
        }

        static void Approach(ZonePlayer player, PlayerCommand cmd, CharacterAi target)
        {
            // A window that is still there was not closing then: it has been opened on the way. Beside the open bag one can click on people.
            if (cmd.wasScreenTaken && UIManager.Instance is var ui)
                cmd.wasScreenTaken = ui.IsScreenTaken && !((ui.IsShow(UIName.POPUP_TOPBAR) || ui.IsShowAboutTradeUIs()) && Engine.Clock.Time - cmd.givenAt > ClosingSeconds);
            var legs = player.Legs;
            if (legs.IsUnReachable)
            {
                player.unReachableTargets.Add(target.zId);
                FindNoWay(player, cmd);
                return;
            }
            if (!player.isHoldMode && !player.IsHeldFast)
            {
                bool followsRoads = player.HasAutoPlay() && cmd.type == ePlayerCommandType.Interaction && cmd.auto;
                // A closed door stands off the walkable ground, and the nearest point to it may lie behind it.
                var goal = target.GetNpcType() is eNPCType.Door or eNPCType.ActivatorDoor
                    ? target.position + (player.Ai.position - target.position).Normalized() * Doorstep
                    : target.position;
                bool isWalking = legs.IsStop || legs.PathFindMethod is ePathfindMethod.Directional or ePathfindMethod.None
                    ? player.MoveDest(goal, followsRoads ? ePathfindMethod.PathFindByLinePath : ePathfindMethod.Chase, false)
                    : legs.RefreshDest(goal).IsOK();
                if (!isWalking)
                {
                    Halt(player);
                    return;
                }
            }
            if (player.Ai.Distance(target) < DismountDistance)
                player.UnRide();
        }

        /// <summary>Auto play looks for another target; the player is told why the character stands still.</summary>
        static void FindNoWay(ZonePlayer player, PlayerCommand cmd)
        {
            if (!cmd.auto && ZoneCharacterControl.IsValidAlive(cmd.GetTarget()))
                Refuse("UIBattleMsgNoMove");
            GiveUp(player);
        }

        static void GiveUp(ZonePlayer player)
        {
            player.ResetCurEnemy();
            Halt(player);
        }

        static void Halt(ZonePlayer player)
        {
            player.MoveStop(true);
            player.BecomeIdle();
        }
    }

    sealed class InteractionState : StateBase
    {
        const float LongestSeconds = 5;

        public override void OnBegin(ZonePlayer player, PlayerCommand cmd)
        {
            player.isNormalAttackMode = false;
            player.MoveStop(true);
            player.UnRide();
            var target = cmd.GetTarget();
            if (cmd.IsManualCommand() && !cmd.wasScreenTaken && IsBusyElsewhere(target))
            {
                var onPutOff = cmd.onPutOff;
                cmd.Clear();
                onPutOff?.Invoke();
            }
            else if (target != null && ZoneCharacterControl.IsEnableInteraction(target) && target.GetZoneCharacterBehavior() is { } behavior)
            {
                player.Own.LookAt(target);
                behavior.TrySelect();
                cmd.Clear();
            }
            player.fsmStateInfo.EndCurState(LongestSeconds);
        }

        /// <summary>Whoever has opened something on the way, or types, has that in hand by now.</summary>
        static bool IsBusyElsewhere(ZoneCharacterControl? target) =>
            target != null && target.GetZoneCharacterBehavior() is { } behavior && behavior.GetBehavior() is { TakesScreen: true } && (UIManager.Instance.IsScreenTaken || GameManager.IsTyping);

        public override void OnUpdate(ZonePlayer player, PlayerCommand cmd, float delta)
        {
            if (cmd.type == ePlayerCommandType.Interaction && UIManager.Instance.IsInteraction())
                player.DecideNextState();
            else
                player.BecomeIdle();
        }
    }

    sealed class DeadState : StateBase
    {
        public override void OnBegin(ZonePlayer player, PlayerCommand cmd)
        {
            player.StopAllRoutines();
            player.fsmStateInfo.EndCurState(ForEver);
        }
    }
}
