using VYRShareLib;

namespace VYRClient;

public partial class ZoneCharacterControl
{
    public delegate void UpdateStatEventHandler(eStatEvent statEvent);

    float _hpRate;

    /// <summary>A number of the character has changed.</summary>
    public event UpdateStatEventHandler? UpdateStatEvent;

    /// <summary>From 0 to 1.</summary>
    public float GetHPRate() => _hpRate;

    public void SetHPRate(float rate)
    {
        _hpRate = rate;
        UpdateStatEvent?.Invoke(eStatEvent.HP);
    }

    /// <summary>Adds what has changed to the character's stats.</summary>
    /// <param name="updateEvent">Tells those who show them.</param>
    public void CalcStat(Stat changedStat, bool updateEvent)
    {
        charAi.AddStat(changedStat);
        if (updateEvent)
            UpdateStatEvent?.Invoke(eStatEvent.Stat);
    }

    public void ApplyPassiveStatusEffect(StatusEffect se)
    {
        charAi.ApplyPassiveStatusEffect(se);
        UpdateStatEvent?.Invoke(eStatEvent.Stat);
    }

    public void RemovePassiveStatusEffect(StatusEffect se)
    {
        charAi.RemovePassiveStatusEffect(se);
        UpdateStatEvent?.Invoke(eStatEvent.Stat);
    }
}
