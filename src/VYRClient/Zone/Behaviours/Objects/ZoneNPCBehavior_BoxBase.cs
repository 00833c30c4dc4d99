using System.Collections;
using VYRShareLib;

namespace VYRClient;

/// <summary>An object that is open or closed. Glows while it is open, unless a subclass overrides <see cref="OnOpen"/>.</summary>
public abstract class ZoneNPCBehavior_BoxBase<T> : ObjectStatableBehaviorBase<T> where T : ZoneNPCBehavior_BoxBase<T>, new()
{
    const int _openEffect = 21072, _closeEffect = 0;

    bool _activeState;
    uint _effectKey;

    protected override void OnExit()
    {
        SetActiveEffect(false);
        base.OnExit();
    }

    protected override IEnumerator CoStartBehavior()
    {
        // Handles the object's current state, then each queued state until Exit.
        for (var state = Rules.objectActionType; state != eObjectActionType.Exit; state = NextState())
        {
            if (state == eObjectActionType.Open)
                OnOpen();
            else if (state == eObjectActionType.Close)
                OnClose();
            yield return null;
        }
    }

    protected virtual void OnOpen() => SetActiveEffect(true);
    protected virtual void OnClose() => SetActiveEffect(false);

    void SetActiveEffect(bool active)
    {
        if (_activeState == active)
            return;
        _activeState = active;
        _zoneCharBehavior.StopEffect(_effectKey);
        _effectKey = _zoneCharBehavior.PlayEffect(active ? _openEffect : _closeEffect);
    }
}
