using System.Collections;
using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Shows the card of an NPC's flight above the NPC while the player is near.</summary>
sealed class FlightOffer
{
    /// <summary>Metres from the player to the NPC within which the card is shown.</summary>
    const float Near = 5;

    /// <summary>Metres from the ground to the card. A lower card would cover the NPC's speech bubble.</summary>
    const float Height = 3.6f;

    const float PollSeconds = 0.5f;

    Coroutine? _coroutine;
    CardFlightBtn? _card;

    public void Start(ZoneCharacterBehavior seller)
    {
        if (DataManager.Instance.loaderFlightData?.GetFlightData(seller.zoneCharControl.GetCharacterAi().charId) is { } flights)
            _coroutine ??= seller.StartBehaviorCoroutine(CoOffer(seller.zoneCharControl, flights.Values.First()));
    }

    public void Stop()
    {
        _coroutine?.Stop();
        _coroutine = null;
        Hide();
    }

    IEnumerator CoOffer(ZoneCharacterControl seller, FlightData flight)
    {
        while (true)
        {
            var isNear = ZonePlayer.OwnCharacter is { } own && own.GetCharacterAi().Distance(seller.GetCharacterAi()) < Near;
            if (isNear)
                Show(seller, flight);
            else
                Hide();
            yield return Waiters.Seconds(PollSeconds);
        }
    }

    void Show(ZoneCharacterControl seller, FlightData flight)
    {
        if (_card == null)
            _card = UIBase.CreateNew<CardFlightBtn>()!;
        if (!_card.IsShow)
        {
            _card.SetUIParent(UIManager.Instance.GetUIPanel(UIManager.eUIPanelType.Widget)!.Transform);
            _card.GetComponent<UIFollowTarget>()!.SetFollowingTarget(seller.Transform, Vector3.UnitY * Height);
            _card.Show();
            // Ignores clicks that were meant for the world behind the card.
            UIEvents.BlockInput(_card.Object, isUnasked: true);
        }
        _card.flightPath = flight;
        // Sets the texts again at each poll, because the language may have changed.
        _card.SetInfo(seller.Transform.Position, Localization.Get(flight.destinationName)!, flight.cost);
    }

    void Hide()
    {
        if (_card != null && _card.IsShow)
            _card.Hide();
    }
}
