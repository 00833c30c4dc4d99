/*
 * Fills one card of PopupPetRemix from a PetRemix and counts down the time left to exchange its
 * pet. Reset stores the offer's ids and counts, which the two button handlers use later, and
 * restarts the countdown. The remix button leads to PopupPetRemixConfirm, while the confirm button
 * asks first and then sends the request to keep the pet.
 */
using System.Collections;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>A card for a new pet, which the player can keep or exchange (remix).</summary>
public class CardPetRemix : UICard
{
    int _petID, _remixCount, _possibleRemixCount;
    Coroutine? timer;

    public int remixID { get; private set; }

    /// <summary>Returns the time left in days, hours and minutes.</summary>
    public static string RemainText(TimeSpan left)
    {
        // Below one minute all three parts would be empty, so a fixed text replaces them.
        if (left.TotalMinutes < 1)
            return Localization.Format("UI_RemainTime_UnderMin", 1);
        // Days, Hours and Minutes are components, not totals: 26 hours and 5 minutes give 1, 2 and
        // 5.
        return Part("UI_RemainTime_Day", left.Days, nextLargerUnit: 0)
            + Part("UI_RemainTime_Hour", left.Hours, nextLargerUnit: left.Days)
            + Part("UI_RemainTime_Min", left.Minutes, nextLargerUnit: left.Hours);

        // Omits the space if the next larger unit is 0: "1d3m", but "1d 2h".
        static string Part(string key, int value, int nextLargerUnit)
        {
            if (value == 0)
                return "";
            var separator = nextLargerUnit > 0 ? " " : "";
            return separator + Localization.Format(key, value);
        }
    }

    /// <summary>
    /// Also runs on a card already in use, after an exchange, so it must overwrite everything the
    /// previous pet left behind.
    /// </summary>
    public void Reset(PetRemix offer)
    {
        remixID = offer.remixId;
        _petID = offer.petId;
        _remixCount = offer.count;
        // Stays 0 if the pet has no table row, which hides the remix button and starts no
        // countdown.
        _possibleRemixCount = 0;
        if (DataManager.Instance.GetPetData(_petID) is { } row)
        {
            // With a maximum of 3 and 1 exchange made, 2 remain. Without remix data the maximum
            // counts as 0, and Max prevents a negative result.
            _possibleRemixCount = Math.Max(0, (PetManager.GetRemixData(row)?.GetMaxRemixCount() ?? 0) - _remixCount);
            SetLabel("nameLabel", Localization.Get(row.name));
            SetTexture("icon", PetManager.GetPetIcon(row));
            this.SetGradeFrame("tex_grade", ItemUtil.GetItemGradeToBg(row.petRank));
        }
        SetLabel("remixLabel", Localization.Format("UI_Pet_Resynthesis_Try_Botton", _possibleRemixCount));
        SetVisible("remixBtn", _possibleRemixCount > 0);
        SetRemainTimeLabel("");
        // Without this, the previous offer's countdown would keep writing to the same label.
        HudUtil.Stop(ref timer);
        if (_possibleRemixCount > 0)
            timer = StartCoroutine(CountDown(offer.regDate, TimeSpan.FromMinutes(DataManager.Instance.GetConfigConstatant().petRemixExpireTime)));
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type == UIEventType.Click && key == "remixBtn")
            OnRemixBtn();
        else if (type == UIEventType.Click && key == "confirmBtn")
            OnConfirmBtn();
    }

    void SetRemainTimeLabel(string text) => SetLabel("remain_time_label", text);
    void OnRemixBtn() => PopupPetRemixConfirm.Open(remixID, _petID, _possibleRemixCount, _remixCount);

    void OnConfirmBtn() => ConfirmDialog.Ask("UI_Pet_Resynthesis_Determine_Title", Localization.Get("UI_Pet_Resynthesis_Determine_Desc"),
        () => NetworkManager.Instance.SendPacket(new CS_PetRemixGain { remixId = remixID }), "UI_Pet_Resynthesis_Determine_Yes", "UI_Pet_Resynthesis_Determine_No");

    /// <summary>
    /// Recalculates the time left from the start time on each pass, so delays between passes don't
    /// add up. At the end only the remix button disappears; the pet can still be kept.
    /// </summary>
    IEnumerator CountDown(DateTime begin, TimeSpan lasting)
    {
        while (GameManager.Instance.GetRemainClientTimeSpan(begin, lasting) is { Ticks: > 0 } left)
        {
            SetRemainTimeLabel(Localization.Format("UI_PetRemixRemainTime", RemainText(left)));
            yield return Waiters.Seconds(1);
        }
        SetRemainTimeLabel("");
        SetVisible("remixBtn", false);
    }
}
