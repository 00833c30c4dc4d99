/*
 * Manages the list of pets on offer, with one CardPetRemix for each PetRemix. RequestToServerOpen
 * asks the server for the list and opens the popup when it arrives. Later, OnPetRemixChange
 * refills the card of an exchanged pet, and OnPetRemixGain removes the card of a kept one. Both
 * find the card by its remix id and end in Arrange, which updates the layout and the count.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Lists new pets. The player can keep them, or pay gems to exchange them for others.</summary>
public class PopupPetRemix : UIPopup2
{
    readonly List<CardPetRemix> cards = [];

    ScrollView cardScrollView => GetUIEventObjectMust<ScrollView>("petCardScrollView");
    Grid cardGrid => GetUIEventObjectMust<Grid>("petCardGrid");

    public static void RequestToServerOpen() => NetworkManager.Instance.SendPacket(new CS_PetRemixList(), new SC_PetRemixList().PacketType, static packet =>
    {
        // Any other result leaves the popup unopened.
        if (packet is SC_PetRemixList { result: eCommonResult.Success } recv)
            Open(recv.petRemixList);
    }, PacketHook.ExtendRemoveType.Onece);

    public static void Open(List<PetRemix> offers)
    {
        if (UIManager.Open<PopupPetRemix>() is { } popup)
            popup.SetPetCards(offers);
    }

    [PublicAPI] public static void OpenPopupPetRemixForLocal() => Open([]);

    public void SetPetCards(List<PetRemix> offers)
    {
        // The grid's children and the list must be emptied together, or Find could return a
        // deleted card.
        DeleteAllObject(cardGrid);
        cards.Clear();
        foreach (var offer in offers)
        {
            var card = CardGrid.Show<CardPetRemix>(cardGrid.Object);
            card.Reset(offer);
            cards.Add(card);
        }
        Arrange();
    }

    public void SetPetCountLabel(int count)
    {
        var max = DataManager.Instance.GetConfigConstatant().maxPetRemixCount;
        // Only a count above the maximum turns red: with a maximum of 10, 10 stays plain and 11 is
        // red.
        SetLabel("pet_count_label", count > max ? $"([ff0000]{count:#,0}[-]/{max:#,0})" : $"({count:#,0}/{max:#,0})");
    }

    public void OnPetRemixChange(PetRemix offer)
    {
        // The remix id stays the same through an exchange while the pet id changes, so the card is
        // refilled in place.
        if (Find(offer.remixId) is { } card)
            card.Reset(offer);
        Arrange();
        if (PopupPetResult.Open() is { } result)
            result.SetData([offer.petId], _bonusPetList: null, _isSuccess: true, PopupPetResult.eResultType.Remix);
    }

    public void OnPetRemixGain(int remixId)
    {
        if (Find(remixId) is { } card)
        {
            cards.Remove(card);
            // Takes the card out of the grid first, so that Arrange doesn't reserve a cell for it.
            card.Transform.SetParent(null);
            UIManager.Instance.DeleteUI(card.ID);
        }
        Arrange();
        // Runs before the popup may close, so the HUD button also learns of a count of 0.
        WidgetHudBtn.UpdatePetRemixWidgetShow(cards.Count > 0, cards.Count);
        if (cards.Count == 0)
            Close();
    }

    public void Close() => UIManager.Instance.DeleteUI(ID);

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type == UIEventType.Click && key == "closeBtn")
            Close();
    }

    CardPetRemix? Find(int remixId) => cards.Find(card => card.remixID == remixId);

    void Arrange()
    {
        cardGrid.Reposition();
        cardScrollView.ResetPosition();
        SetPetCountLabel(cards.Count);
    }
}
