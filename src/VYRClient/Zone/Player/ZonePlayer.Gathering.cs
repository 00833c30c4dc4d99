using VYRShareLib;

namespace VYRClient;

// Gathering of herbs, ore and quest objects.
public partial class ZonePlayer
{
    Gathering Collection => field ??= new(this);

    public bool IsCollecting() => Collection.IsCollecting();
    public bool HasCollectionToEnd() => Collection.HasSomethingToEnd();
    public bool IsReservedCollection() => Collection.IsReserved();
    public bool IsCollectable() => !HasCollectionToEnd() && !IsReservedCollection();
    public bool IsInteractable() => IsCollectable();
    public void ReservedCollectionZID(int zid) => Collection.Reserve(zid);
    [PublicAPI] public void ClearReservedCollection() => Collection.ClearReservation();
    public bool StartCollection() => Collection.Start();
    public void EndCollection() => Collection.End();
    [PublicAPI] public void CancelCollection() => Collection.Cancel();
    public void OnStateCollectableBehavior(IZoneCharacterBehavior_CollectableBase behavior, eObjectActionType type) => Collection.OnState(behavior, type);

    /// <returns>true if the error needs no message</returns>
    public bool ProcessNotSuccessObjectAction(eCommonResult result, eObjectType objectType, eObjectActionType actionType, int zid) =>
        Collection.OnRefused(result, objectType, zid);

    /// <summary>Gathering of one object. Reserved means that the gathering was requested, but has not started yet.</summary>
    sealed class Gathering(ZonePlayer self)
    {
        const int NoReservation = -1;

        readonly ZCCRef _collectingZoneCharCtrlRef = new();
        int _reservedCollectionZID = NoReservation;
        /// <summary>Whether the server has accepted the last request to gather.</summary>
        bool _isReservationAccepted;
        /// <summary>Whether the request to complete the gathering was sent, and the server has not replied yet.</summary>
        bool _isWaitingResponseCollectComplete;
        /// <summary>Whether the server has confirmed that the gathering is complete, but has not ended it yet.</summary>
        bool _isWaitingResponseCollectEnd;

        public bool IsCollecting() => _collectingZoneCharCtrlRef.Get() != null;

        /// <summary>Whether <see cref="End"/> must still run. Can be true even if the gathered object was removed.</summary>
        public bool HasSomethingToEnd() => IsCollecting() || _isWaitingResponseCollectComplete || _isWaitingResponseCollectEnd;

        public bool IsReserved() => _reservedCollectionZID != NoReservation;

        public void Reserve(int zid)
        {
            _reservedCollectionZID = zid;
            _isReservationAccepted = false;
            var thing = ZoneManager.Instance.FindCharacterByZid(zid);
            if (thing != null)
            {
                self.Own.LookAt(thing.GetCharacterAi().position);
                // MakeMovePath writes the character's new direction to movePacket, and returns whether to send it.
                var mustReportTurn = self.Locomotion.MakeMovePath(self.movePacket.movePath, isJump: false, bNodeIndex: false);
                if (mustReportTurn)
                    self.SendPacket(self.movePacket);
            }
            ListenForCancel(true);
        }

        public void ClearReservation()
        {
            _reservedCollectionZID = NoReservation;
            ListenForCancel(false);
        }

        /// <summary>Starts the requested gathering. Returns false if none was requested, or if the object was removed.</summary>
        public bool Start()
        {
            if (!IsReserved())
                return false;
            var thing = ZoneManager.Instance.FindCharacterByZid(_reservedCollectionZID);
            Clear();
            if (thing == null)
                return false;
            _collectingZoneCharCtrlRef.Set(thing);
            Units.onDeleteUnit += OnCollectingUnitDeleted;
            ListenForCancel(true);
            self.ShowGathering(thing.GetCharacterAi());
            return true;
        }

        /// <summary>Ends the gathering on the client, without a message to the server.</summary>
        public void End()
        {
            HideGathering();
            Clear();
        }

        public void Cancel()
        {
            CollectableOf(_collectingZoneCharCtrlRef.Get())?.CancelCollect();
            self.Own.AnimateCancelInteraction();
            End();
        }

        /// <summary>Runs when any collectable object in sight changes its state, even if another player gathers it.</summary>
        public void OnState(IZoneCharacterBehavior_CollectableBase behavior, eObjectActionType type)
        {
            if (type == eObjectActionType.Complete && behavior == CollectableOf(_collectingZoneCharCtrlRef.Get()))
            {
                _isWaitingResponseCollectComplete = false;
                _isWaitingResponseCollectEnd = true;
            }
            if (!IsReserved() || behavior != CollectableOf(ZoneManager.Instance.FindCharacterByZid(_reservedCollectionZID)))
                return;
            // Clears the reservation on a Deactive after Active. A Deactive before Active belongs to the previous gathering.
            if (type == eObjectActionType.Deactive && _isReservationAccepted)
                ClearReservation();
            else
                _isReservationAccepted = type == eObjectActionType.Active;
        }

        /// <returns>true if the error needs no message</returns>
        public bool OnRefused(eCommonResult result, eObjectType objectType, int zid)
        {
            if (objectType != eObjectType.Object)
                return false;
            if (_reservedCollectionZID == zid)
                ClearReservation();
            if (!IsCollecting() || _collectingZoneCharCtrlRef.targetZid != zid)
                return false;
            // Continues the gathering after EnterWait, which means that it is too early to complete it.
            if (result == eCommonResult.EnterWait)
            {
                _isWaitingResponseCollectComplete = false;
                return true;
            }
            Cancel();
            return false;
        }

        /// <summary>Runs when the gathering's time is over, then every second. Requests its completion.</summary>
        public void OnCollected(int zid, int charId)
        {
            if (_isWaitingResponseCollectEnd)
                return;
            if (CollectableOf(ZoneManager.Instance.FindCharacterByZid(zid)) is not { } collectable)
                End();
            else if (!_isWaitingResponseCollectComplete)
            {
                collectable.CompleteCollection(zid, charId);
                _isWaitingResponseCollectComplete = true;
            }
        }

        public void Clear()
        {
            _collectingZoneCharCtrlRef.Reset();
            _isWaitingResponseCollectComplete = false;
            _isWaitingResponseCollectEnd = false;
            Units.onDeleteUnit -= OnCollectingUnitDeleted;
            ClearReservation();
        }

        void ListenForCancel(bool listens)
        {
            Units.onPcAniEnter -= CancelWhenHit;
            Units.onTransitCommand -= CancelWhenOrdered;
            if (!listens)
                return;
            Units.onPcAniEnter += CancelWhenHit;
            Units.onTransitCommand += CancelWhenOrdered;
        }

        void CancelWhenHit(eAniTrigger animation)
        {
            if (animation == eAniTrigger.Hit)
                Cancel();
        }

        void CancelWhenOrdered(PlayerCommand cmd)
        {
            if (cmd.type == ePlayerCommandType.Move)
                Cancel();
        }

        void OnCollectingUnitDeleted(int zid, int charId)
        {
            if (zid == _reservedCollectionZID)
                ClearReservation();
            else if (zid == _collectingZoneCharCtrlRef.targetZid && !_isWaitingResponseCollectEnd)
                CancelByOther();
        }

        void CancelByOther()
        {
            // Shows the message that another player was faster.
            Toast.Say("UI_GuildBattle_Collection1");
            Cancel();
        }

        static IZoneCharacterBehavior_CollectableBase? CollectableOf(ZoneCharacterControl? thing)
        {
            if (thing == null || thing.GetZoneCharacterBehavior() is not { } behavior)
                return null;
            return behavior.GetBehavior() as IZoneCharacterBehavior_CollectableBase;
        }
    }
}
