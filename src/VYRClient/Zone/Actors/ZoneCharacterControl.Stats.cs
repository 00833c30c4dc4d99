using VYRShareLib;

namespace VYRClient;

// The character's stats. If a method's updateEvent is false, its caller raises the event.
public partial class ZoneCharacterControl
{
    public float GetHPRate() => charInfo.maxHP > 0 ? (float)charInfo.currentHP / charInfo.maxHP : 0;

    /// <summary>Adds the values of <paramref name="changedStat"/> to the character's stats.</summary>
    public void CalcStat(Stat changedStat, bool updateEvent)
    {
        charAi.AddStat(changedStat);
        if (updateEvent)
            EventUpdateStat(eStatEvent.Stat);
    }

    public void LevelUp(short prev, short next, bool updateEvent)
    {
        if (prev >= next)
            return;
        PlayEffect((int)EffectManager.eEffectId.MyPlayerLevelUp);
        // Reads charAi.level instead of prev, because a full record from the server may already have raised the level.
        var known = charAi.level;
        charAi.SetLevel(next);
        charAi.RecoverHPRate(100);
        if (IsMyPC)
        {
            charAi.AddStat(charAi.MakeStatDiff(known, next));
            ZonePlayer.Instance.OnLevelUp(prev, next);
        }
        if (updateEvent)
            EventUpdateStat(eStatEvent.Level);
    }

    public void SetMaxHP(int maxHP, bool updateEvent)
    {
        charInfo.maxHP = maxHP;
        if (updateEvent)
            EventUpdateStat(eStatEvent.HP);
    }

    /// <returns>the new HP, between 0 and the maximum</returns>
    public int SetHP(int hp, bool updateEvent)
    {
        charInfo.currentHP = Math.Max(0, Math.Min(hp, charInfo.maxHP));
        if (updateEvent)
            EventUpdateStat(eStatEvent.HP);
        return charInfo.currentHP;
    }

    /// <param name="chao">points for killing other players; above 0, the character is an outlaw</param>
    public void SetChao(int chao, bool updateEvent, bool updateUI)
    {
        charAi.SetChao(chao);
        if (updateEvent)
            EventUpdateStat(eStatEvent.Chao);
        if (updateUI)
            RefreshName();
    }

    /// <param name="purple">true if the character has attacked an innocent player, so that attacks on it are no crime</param>
    public void SetPurple(bool purple, bool updateEvent, bool updateUI)
    {
        charAi.SetPurple(purple);
        if (updateEvent)
            EventUpdateStat(eStatEvent.Chao);
        if (updateUI)
            RefreshName();
    }

    public void SetRideId(int rideId) => charAi.SetRideId(rideId);
}
