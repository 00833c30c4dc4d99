using System.Collections;
using Engine;

namespace VYRClient;

/// <summary>Limits requests for a list to one in <see cref="AuctionManager.AUTION_REFRESH_TIME"/> seconds.</summary>
sealed class RefreshThrottle
{
    double _end = double.MinValue;
    Coroutine? _countdown;

    /// <summary>Starts the pause before the next request. False if the last pause has not ended.</summary>
    public bool TryBegin()
    {
        if (Clock.RealTime < _end)
            return false;
        _end = Clock.RealTime + AuctionManager.AUTION_REFRESH_TIME;
        return true;
    }

    public void StopCountDown() => _countdown?.Stop();

    /// <summary>Shows the remaining seconds on the label of a refresh button.</summary>
    public void CountDown(UIBase window, string label)
    {
        StopCountDown();
        _countdown = window.IsActiveAndEnabled ? window.StartCoroutine(Steps()) : null;

        IEnumerator Steps()
        {
            var left = _end - Clock.RealTime;
            while (left > 0)
            {
                window.SetLabel(label, $"{Math.Ceiling(left)}");
                yield return Waiters.Seconds(1);
                left = _end - Clock.RealTime;
            }
            window.SetLabelFromLocalize(label, "UI_Guild_JoinGuild_ect3"); // "Refresh"
        }
    }
}
