/*
 * Shows what an exchange costs and sends the request once the player agrees. Open looks up the pet
 * and its remix data, and Reset stores the id, price and balance that OnRemixBtn needs.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Asks the player to confirm the price in gems for exchanging a pet.</summary>
public class PopupPetRemixConfirm : UIPopup3
{
    int _remixID, _needDiaCount;
    long _diaCount;

    public static void Open(int remixId, int petId, int changesLeft, int changesMade)
    {
        // Without a pet row or remix data for its grade there is no price to show, so nothing
        // opens.
        if (DataManager.Instance.GetPetData(petId) is not { } pet || PetManager.GetRemixData(pet) is not { } remix)
            return;
        // The price depends on the exchanges already made, whereas the number left is only
        // displayed.
        if (UIManager.Open<PopupPetRemixConfirm>() is { } popup)
            popup.Reset(remixId, pet, remix.maxRank, changesLeft, remix.GetCost(changesMade));
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type == UIEventType.Click && key == "remixBtn")
            OnRemixBtn();
        else if (type == UIEventType.Click && key == "cancelBtn")
            OnClose();
    }

    /// <summary>Shows the pet, the best grade that it can be exchanged for, and the price.</summary>
    void Reset(int remixId, PetData pet, int bestGrade, int changesLeft, int cost)
    {
        _remixID = remixId;
        _needDiaCount = cost;
        // Read once on opening; the label and the check in OnRemixBtn both use this value.
        _diaCount = Wallet.Cash;
        SetLabel("petNameLabel", Localization.Get(pet.name));
        SetTexture("petIcon", PetManager.GetPetIcon(pet));
        SetLabel("possibleGradeLabel", Localization.Format("UI_Pet_Resynthesis_Select_INFO_Max_Rank", UIUtil.GetStrPetRank(bestGrade)));
        SetLabel("remainPetRemixCountLabel", Localization.Format("UI_Pet_Resynthesis_Select_Try_Count", changesLeft));
        SetLabel("needDiaCountLabel", $"{_needDiaCount:#,0}");
        SetLabel("diaCountLabel", $"{_diaCount:#,0}");
        this.SetGradeFrame("pet_grade_texture", ItemUtil.GetItemGradeToBg(pet.petRank));
    }

    void OnRemixBtn()
    {
        // A balance equal to the price is enough. Otherwise the popup stays open after the
        // message.
        if (_diaCount < _needDiaCount)
        {
            Toast.Say("UI_Pet_Resynthesis_Cash_Error");
            return;
        }
        // Closes without waiting for the reply; PopupPetRemix.OnPetRemixChange shows the new pet.
        NetworkManager.Instance.SendPacket(new CS_PetRemixChange { remixId = _remixID });
        OnClose();
    }

    void OnClose() => UIManager.Instance.DeleteUI(ID);
}
