using System.Globalization;
using Engine;

namespace VYRClient;

/// <summary>Lets the player enter an amount up to a maximum, with buttons or the keyboard.</summary>
public class PopupNumberPad : UIPopup3, IEachFrame
{
    const string BtnOkUIEventKey = "btn_ok", BtnNum1UIEventKey = "btn_num1";

    CallBackDelegate? ResultFunction;
    protected long maximumNumber, currentNumber;
    string exceedMsg = "";

    /// <summary>Whether a number pad is reading the keyboard.</summary>
    public static bool TakesKeys => DigitKeyFocus.IsActive && DigitKeyFocus.Reader is PopupNumberPad;

    /// <param name="_exceedMsg">message for the player if the number would exceed the maximum</param>
    public static void ShowPad(long maxNumber, CallBackDelegate? fn, string _exceedMsg = "")
    {
        if (maxNumber <= 0 || fn is null)
            return;
        var pad = UIManager.Open<PopupNumberPad>();
        if (pad != null)
            pad.Begin(maxNumber, fn, _exceedMsg);
    }

    /// <summary>Whether the OK button accepts the number.</summary>
    public virtual bool CanApply(bool showMessage) => true;

    [PublicAPI] public void SetMax(int val) => maximumNumber = val;

    /// <summary>Appends a digit. Sets the maximum instead if the number would exceed it.</summary>
    public void CalNumber(int num)
    {
        // Checks the maximum before multiplying, because currentNumber * 10 could overflow.
        if (num <= maximumNumber && currentNumber <= (maximumNumber - num) / 10)
        {
            Set(currentNumber * 10 + num);
            return;
        }
        if (exceedMsg.Length > 0)
            Toast.Show(exceedMsg);
        ChangeValueToMax();
    }

    public void BackspaceResult() => Set(currentNumber / 10);
    public void ChangeValueToMax() => Set(maximumNumber);
    public void PlusCurrentNum() => Set(Math.Min(currentNumber + 1, maximumNumber));
    public void MinusCurrentNum() => Set(Math.Max(currentNumber - 1, 0));
    public virtual void SetResult() => SetLabel("lbl_result", currentNumber.ToString(CultureInfo.InvariantCulture));

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        DigitKeyFocus.Reader = this;
        Set(0);
    }

    public void EachFrame()
    {
        if (!DigitKeyFocus.IsActive || DigitKeyFocus.Reader != this)
            return;
        for (var i = 0; i < Input.Pressed.Count; i++)
        {
            var key = Input.Pressed[i];
            if (key is >= Key.D0 and <= Key.D9)
                CalNumber(key - Key.D0);
            else if (key == Key.Backspace)
                BackspaceResult();
            else if (key == Key.Enter)
            {
                Answer();
                // Skips the remaining keys, because Answer may have asked for another number.
                return;
            }
        }
    }

    protected override void OnInit() => IsCanBackBtn = true;

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type != UIEventType.Click)
            return;
        switch (key)
        {
            case "btn_del":
                BackspaceResult();
                break;
            case "btn_max":
                ChangeValueToMax();
                break;
            case "btn_right":
                PlusCurrentNum();
                break;
            case "btn_left":
                MinusCurrentNum();
                break;
            case BtnOkUIEventKey:
                Answer();
                break;
            case "btn_close" or "btn_close1":
                UIManager.Instance.DeleteUI(ID);
                break;
            default:
                var isDigitButton = key.Length == BtnNum1UIEventKey.Length && key.StartsWith(BtnNum1UIEventKey[..^1], StringComparison.Ordinal);
                if (isDigitButton && char.IsAsciiDigit(key[^1]))
                    CalNumber(key[^1] - '0');
                break;
        }
    }

    protected void Begin(long maxNumber, CallBackDelegate fn, string exceedText)
    {
        ResultFunction = fn;
        maximumNumber = maxNumber;
        exceedMsg = exceedText;
        Set(0);
        // Does nothing if the player closes the pad: the caller gets no number.
        question.Ask(ifUnanswered: static () => { });
    }

    void Set(long number)
    {
        currentNumber = number;
        SetResult();
    }

    void Answer()
    {
        if (!CanApply(showMessage: true))
            return;
        // Passes the number to ResultFunction. The pad stays open if ResultFunction asks for another number.
        var hasAskedAgain = question.Answer(() => ResultFunction?.Invoke(currentNumber));
        if (!hasAskedAgain)
            UIManager.Instance.DeleteUI(ID);
    }
}
