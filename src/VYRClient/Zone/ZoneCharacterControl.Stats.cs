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
}
