using System.Numerics;
using VYRShareLib;

namespace VYRClient;

// Applies the server's updates of characters.
public partial class ZoneManager
{
    const float UnmanagedReach = 150;

    /// <summary>Players who have left the area of interest, but are still visible.</summary>
    readonly List<ZoneCharacterControl> unManagedCharacterList = [];

    /// <summary>Ids of characters that the client no longer shows, to be sent to the server.</summary>
    readonly CS_Zone_CharacterInfo_Delete deleteDetailPacket = new();

    public void ProcessMovePath(MovePath path) => ProcessMovePath(FindCharacterByZid(path.zId), path);

    public void ProcessMovePath(ZoneCharacterControl? zcc, MovePath path)
    {
        if (zcc == null || zcc.IsMyPC)
            return;
        if (path.IsFlight())
        {
            zcc.MoveFlight(path.flightId, offset: (Vector3)path.flightRndPos, elapsed: path.processingTime);
            return;
        }
        if (path.IsJump())
            zcc.AnimateJump();
        zcc.MovePosition(path.dest, path.IsStop(), isCorrection: false);
    }

    public void ProcessDropItem(DropItem drop)
    {
        if (drop.itemId != 0)
            RewardUtil.EffectPlayDropItemToPlayer(FindCharacterByZid(drop.dropUserzId), [new Item { itemId = drop.itemId }], FindCharacterByZid(drop.ownerCharzId));
    }

    public void ProcessBattleEvent(List<VYRShareLib.Action> actions)
    {
        foreach (var action in actions)
        {
            if (ZCCDictionary.TryGetValue(action.zId1, out var actor))
                actor.ProcessAction(action);
            // Plays only the effect of a teleport if the client does not show the character.
            else if (action.type == eActionType.Teleport)
                EffectManager.PlayEffect((int)EffectManager.eEffectId.Teleport, (Vector3)action.pos1);
        }
    }

    public void ProcessCharacterUpdateEvent(List<CharacterUpdateEvent> updates)
    {
        foreach (var update in updates)
        {
            if (ZCCDictionary.TryGetValue(update.zId, out var zcc) && ZoneCharacterControl.IsValidZcc(zcc))
                zcc.ProcessCharacterUpdateEvent(update);
        }
    }

    /// <summary>Keeps a player visible who walks out of the area of interest.</summary>
    /// <returns>whether the character stays visible; if not, the next <see cref="SendDeleteCharacterInfo()"/> notifies the server</returns>
    public bool AddUnmanagedList(ZoneCharacterControl? zcc, eMoveType moveType)
    {
        if (zcc == null)
            return false;
        var rules = zcc.GetCharacterAi();
        if (!rules.IsUser() || zcc.charInfoState == eCharacterInfoState.Simple || moveType != eMoveType.Move || IsDetailOverdrawn)
        {
            AddDeleteUnmanagedList(rules.zId);
            return false;
        }
        if (!unManagedCharacterList.Contains(zcc))
            unManagedCharacterList.Add(zcc);
        return true;
    }

    public void AddDeleteUnmanagedList(int zId)
    {
        if (zId != 0)
            deleteDetailPacket.zIdList.Add(zId);
    }

    public bool RemoveUnmanagedList(ZoneCharacterControl? zcc) => zcc != null && unManagedCharacterList.Remove(zcc);

    public ZoneCharacterControl? FindUnmanagedCharacterByZid(int zId) =>
        ZCCDictionary.TryGetValue(zId, out var zcc) && unManagedCharacterList.Contains(zcc) ? zcc : null;

    [PublicAPI] public bool IsUnmanagedCharacterByZid(int zId) => FindUnmanagedCharacterByZid(zId) != null;

    /// <summary>Handles a move of a player outside the area of interest. Moves him if he is still walking, otherwise removes him.</summary>
    public void ProcessUnmanagedMovePath(MovePath path)
    {
        var zcc = FindUnmanagedCharacterByZid(path.zId);
        // Lets the server stop sending moves of a player whom the client no longer shows.
        if (zcc == null)
            AddDeleteUnmanagedList(path.zId);
        else if (path.moveType == eMoveType.Move && zcc.GetLocomotion().IsMoving)
            ProcessMovePath(zcc, path);
        else
            ReserveDeleteUnmanaged(zcc);
    }

    /// <summary>Removes the character now. The server is notified by the next <see cref="SendDeleteCharacterInfo()"/>.</summary>
    public void ReserveDeleteUnmanaged(ZoneCharacterControl? zcc)
    {
        if (zcc == null)
            return;
        RemoveUnmanagedList(zcc);
        AddDeleteUnmanagedList(zcc.GetCharacterAi().zId);
        // Does nothing if zcc is the player's own character.
        RemoveCharacterWithoutPC(zcc, delay: 0);
    }

    /// <summary>Removes a player outside the area of interest. False if there is none.</summary>
    public bool ReserveDeleteUnmanaged()
    {
        if (unManagedCharacterList.Count == 0)
            return false;
        ReserveDeleteUnmanaged(unManagedCharacterList[0]);
        return true;
    }

    /// <summary>Removes players who have left the area of interest. Walking players may stay a little longer.</summary>
    public void ProcessDeleteInfo()
    {
        for (var i = unManagedCharacterList.Count - 1; i >= 0; i--)
        {
            var zcc = unManagedCharacterList[i];
            // Checks IsDetailOverdrawn for each player again, because each removal may change it.
            if (IsDetailOverdrawn || !zcc.GetLocomotion().IsMoving || zcc.CalcDistanceFromPC() > UnmanagedReach * UnmanagedReach)
                ReserveDeleteUnmanaged(zcc);
        }
    }

    [PublicAPI] public void DeleteUnmanaged(int zId) => DeleteUnmanaged(FindUnmanagedCharacterByZid(zId));

    [PublicAPI]
    public void DeleteUnmanaged(ZoneCharacterControl? zcc)
    {
        ReserveDeleteUnmanaged(zcc);
        SendDeleteCharacterInfo();
    }

    [PublicAPI]
    public void DeleteUnmanaged(List<ZoneCharacterControl> characters)
    {
        foreach (var zcc in characters)
            ReserveDeleteUnmanaged(zcc);
        SendDeleteCharacterInfo();
    }

    public void SendDeleteCharacterInfo() => SendAndClear(deleteDetailPacket, deleteDetailPacket.zIdList);

    [PublicAPI]
    public void SendDeleteCharacterInfo(int zId)
    {
        deleteDetailPacket.zIdList.Add(zId);
        SendDeleteCharacterInfo();
    }

    [PublicAPI]
    public void SendDeleteCharacterInfo(List<int> zIds)
    {
        deleteDetailPacket.zIdList.AddRange(zIds);
        SendDeleteCharacterInfo();
    }
}
