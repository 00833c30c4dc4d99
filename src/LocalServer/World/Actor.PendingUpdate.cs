using VYRShareLib;

namespace LocalServer;

// Collects an actor's changes during a server tick into one update for the clients.
public sealed partial class Actor
{
    /// <summary>Maximum HP of every field object. Clients can show the progress of a capture in its HP bar.</summary>
    const int ObjectHP = 100;

    eDirtyFlag _changed;

    /// <summary>The actor's changes in this server tick. Fill only its collections: its other values are set automatically.</summary>
    public CharacterUpdateEvent PendingUpdate { get; } = new();

    internal bool HasChanged { get; private set; }
    internal bool IsNew { get; private set; }
    internal bool HasDied { get; set; }

    /// <summary>Marks values for the next update, and recalculates those derived from stats.</summary>
    public void MarkChanged(eDirtyFlag what)
    {
        _changed |= what;
        if (Has(what, eDirtyFlag.MaxHP))
        {
            Record.maxHP = Row.Type == eCharacterStatType.FieldObject ? ObjectHP : Math.Max(1, Stat.CalcMaxHP(Ai.characterStat, Row));
            Record.currentHP = Math.Min(Record.currentHP, Record.maxHP);
        }
        if (Has(what, eDirtyFlag.AttackSpeed))
            Ai.SetAttackRate(Ai.GetStat(eStat.AtkSpeedPer));
        if (Has(what, eDirtyFlag.MoveSpeed))
        {
            var percent = 100 + Ai.GetStat(eStat.MoveSpeedPer) + Ai.rideSpeed;
            var maxSpeed = ServerTables.Constants.maxSpeed / 100f;
            Ai.SetMoveSpeed(Math.Clamp(BaseSpeed * percent / 100, 0, maxSpeed));
        }
    }

    static bool Has(eDirtyFlag flags, eDirtyFlag all) => (flags & all) == all;

    internal void PreparePendingUpdate()
    {
        var update = PendingUpdate;
        var record = Record;
        if (update.listStatusEffect.Count > 0)
            _changed |= eDirtyFlag.StatusEffect;
        if (update.listCharacterEquip.Count > 0)
            _changed |= eDirtyFlag.Equip;
        HasChanged = _changed != eDirtyFlag.None || update.listActionResult.Count > 0 || update.skillIdentity.Count > 0;
        if (!HasChanged)
            return;
        update.dirtyFlag = (int)_changed;
        update.level = record.level;
        update.curHP = record.currentHP;
        update.maxHP = record.maxHP;
        update.moveSpeed = record.moveSpeed;
        update.attackRatePer = record.attackRatePer;
        update.chao = record.chao;
        update.purple = record.purple;
        update.charState = record.characterState;
        update.rideId = record.rideId;
        update.guildName = record.guildName;
        update.emblemId = record.emblemId;
        update.guildId = record.guildId;
        update.partyId = record.partyId;
        update.manorTitle = record.manorIdForTitle;
        update.equipView = record.equipView;
        update.awakenCharacterId = Has(_changed, eDirtyFlag.CharacterAwaken) ? record.characterId : 0;
    }

    internal void ResetChanges()
    {
        IsNew = false;
        HasMoveToShow = false;
        HasJumped = false;
        HasChanged = false;
        EmptyPendingUpdate();
    }

    /// <summary>Clears the collected changes, so that clients do not get them again.</summary>
    internal void EmptyPendingUpdate()
    {
        _changed = eDirtyFlag.None;
        PendingUpdate.oldlevel = Record.level;
        PendingUpdate.listActionResult.Clear();
        PendingUpdate.listStatusEffect.Clear();
        PendingUpdate.listCharacterEquip.Clear();
        PendingUpdate.skillIdentity.Clear();
    }
}
