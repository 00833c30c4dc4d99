using Engine;

namespace VYRClient;

/// <summary>Sets a manor's tax rate.</summary>
public class PopupManorItemDevide : UIPopup2
{
    const string SliderTaxPercentUIEventKey = "slider_ctaxPercent";
    const int HighestRate = 15;

    int _manorID;
    Slider _slider = null!;

    int Rate
    {
        get => (int)MathF.Round(_slider.Value * HighestRate, MidpointRounding.AwayFromZero);
        set => _slider.Value = (float)value / HighestRate;
    }

    public void SetFrom(int manorID, int taxPercent)
    {
        _manorID = manorID;
        Rate = taxPercent;
    }

    public override void OnStackBackBtn(ref bool isPopStack) => Close();

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type != UIEventType.Click)
            return;
        switch (key)
        {
            case "btn_close" or "btn_cancel": Close(); break;
            case "btn_left": Rate--; break;
            case "btn_right": Rate++; break;
            case "btn_ok":
                ZonePacketHandler.RequestManorTaxRate(_manorID, Rate);
                Close();
                break;
        }
    }

    protected override void OnInit()
    {
        IsCanBackBtn = true;
        _slider = GetUIEventObjectMust<Slider>(SliderTaxPercentUIEventKey);
        _slider.Steps = HighestRate + 1;
        _slider.Changed.Add(ShowRate);
        ShowRate();
    }

    void ShowRate() => SetLabel("lbl_taxPercent", $"{Rate}%");
    void Close() => UIManager.Instance.DeleteUI(ID);
}
