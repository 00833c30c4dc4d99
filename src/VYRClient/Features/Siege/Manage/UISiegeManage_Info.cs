/*
 * Lists the castles as selectable cards and shows the siege and bid hours of the selected one.
 * Refresh first asks for castle data and stops if a request went out; otherwise it fills the cards
 * from Sieges.LstCastleInfo and the time labels from the siege table. Selecting another card
 * stores its id and runs Refresh again, so cards and times both follow _selectedCastleId.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>The castles with their owners, and the siege times of the selected one.</summary>
public class UISiegeManage_Info : SiegeTab
{
    const int defaultShowCastleCount = 3;

    Grid _grid = null!;
    List<CardCastleInfo> _lstCastleCard = [];
    int _selectedCastleId = 1;

    static LoaderSiegeWarFareTable Table => DataManager.Instance.loaderSiegeWarfare;

    /// <param name="day">day of the week, from 0 for Sunday to 6 for Saturday</param>
    public static string GetDayOfWeek(int day)
    {
        if (day is < 0 or > 6)
            return "";
        // The text keys end with 7 for Sunday, so day 0 reads UI_BmShop_Day7, while day 3 reads
        // UI_BmShop_Day3.
        const int SundayText = 7;
        var text = day == 0 ? SundayText : day;
        return Localization.Get($"UI_BmShop_Day{text}")!;
    }

    public static string FormatHours(int hour, int minute, int minutesLong)
    {
        // TimeSpan carries surplus minutes into the hours, and Hours leaves out whole days, so an
        // end after midnight wraps: 23, 30 and 60 give "23:30 ~ 00:30".
        var end = new TimeSpan(hour, minute + minutesLong, 0);
        return $"{hour:00}:{minute:00} ~ {end.Hours:00}:{end.Minutes:00}";
    }

    public override void InitUI(UIBase parents)
    {
        base.InitUI(parents);
        _grid = Child<Grid>("grid_castle");
        Host.SetVisible("obj_siegereward", false);
    }

    public override void Refresh()
    {
        // Requests the castles. If the request is sent, its reply refreshes the page again.
        var isRequested = ZonePacketHandler.Send_CS_CASTLE_INFO(bForce: false);
        if (isRequested)
            return;
        InitCastleData();
        if (Table?.GetSiegeUIValue(_selectedCastleId) is not { } week)
            return;
        // Subtracts 1, because the table counts the days from 1 for Sunday.
        Host.SetLabel("lbl_siegeday", Localization.Format("UI_Siege_Castle_tap1_week", GetDayOfWeek(week.dayOfWeek - 1)));
        Host.SetLabel("lbl_starttime", FormatHours(week.siegeHour, week.siegeMinute, week.siegeEndMinute));
        Host.SetLabel("lbl_readytime", FormatHours(week.bidHour, week.bidMinute, week.bidendMinute));
    }

    public void InitCastleData()
    {
        var castles = Sieges.LstCastleInfo;
        if (castles.Count == 0)
            return;
        // Creates the cards once, when castles are first known. With a table count of 1 there are
        // still three cards, and the last two are locked slots.
        if (_lstCastleCard.Count == 0)
            _lstCastleCard = CardGrid.CreateHidden<CardCastleInfo>(_grid, Math.Max(Table.CastleTotalCount(), defaultShowCastleCount));
        foreach (var (i, card) in _lstCastleCard.Index())
        {
            // A card opens only if both the received list and the table count reach its index,
            // which also keeps castles[i] in range.
            var isOpen = i < Math.Min(castles.Count, Table.CastleTotalCount());
            card.EventSelect = isOpen ? OnSelectCastle : null;
            if (isOpen)
                card.SetDataInfo(castles[i]);
            card.SetOnContents(isOpen);
            card.SetSelect(card.GetCastleID == _selectedCastleId);
            card.Show();
        }
        _grid.Reposition();
    }

    public void OnSelectCastle(UICard card)
    {
        // Ignores a click on the castle that is already selected, so it starts no new refresh.
        if (card is not CardCastleInfo castle || castle.GetCastleID == _selectedCastleId)
            return;
        _selectedCastleId = castle.GetCastleID;
        Refresh();
    }
}
