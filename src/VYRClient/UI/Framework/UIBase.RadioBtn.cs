namespace VYRClient;

public abstract partial class UIBase
{
    /// <summary>A button that can be selected. While it is selected, <see cref="Btn"/> shows its disabled state.</summary>
    public readonly struct RadioBtn(Btn btn, Action? onTakeOn, Action? onTakeOff)
    {
        readonly Btn _btn = btn;
        readonly Action? _onTakeOn = onTakeOn, _onTakeOff = onTakeOff;

        public Btn btn => _btn;
        public string enableBtnUIEventKey => _btn.enableBtnUIEventKey;

        public void OnTakeOn() => SetEnable(isEnable: false, _onTakeOn);
        public void OnTakeOff() => SetEnable(isEnable: true, _onTakeOff);
        [PublicAPI] public bool IsEnableBtn() => _btn.IsEnable();

        public void SetVisible(bool isVisible)
        {
            if (isVisible)
                _btn.Show();
            else
                _btn.Hide();
        }

        void SetEnable(bool isEnable, Action? callback)
        {
            if (_btn.isHide)
                return;
            _btn.SetEnable(isEnable);
            callback?.Invoke();
        }
    }

    /// <summary>A group of buttons, of which one is selected. Pass clicks to <see cref="OnUIEvent"/>.</summary>
    public readonly struct RadioBtnGroup(Dictionary<int, RadioBtn> radioBtns)
    {
        readonly Dictionary<int, RadioBtn> _radioBtns = radioBtns;

        /// <summary>Selects a button, unless it is hidden, and deselects all others.</summary>
        public void TakeOn(int id)
        {
            foreach (var (key, radio) in _radioBtns)
            {
                if (key == id)
                    radio.OnTakeOn();
                else
                    radio.OnTakeOff();
            }
        }

        /// <summary>Deselects all buttons except one.</summary>
        public void TakeOffBtns(int ignoreId)
        {
            foreach (var (key, radio) in _radioBtns)
            {
                if (key != ignoreId)
                    radio.OnTakeOff();
            }
        }

        /// <summary>Finds the selected button, or a hidden one. False if there is none.</summary>
        [PublicAPI]
        public bool GetDidTakeOnRadioBtnID(out int id)
        {
            foreach (var (key, radio) in _radioBtns)
            {
                // Skips enabled buttons, because selecting a button disables it.
                if (radio.IsEnableBtn())
                    continue;
                id = key;
                return true;
            }
            id = 0;
            return false;
        }

        /// <summary>Returns the id of the button at an index; -1 if there is none.</summary>
        public int GetRadioBtnIDByIndex(int index)
        {
            var position = 0;
            foreach (var key in _radioBtns.Keys)
            {
                if (position == index)
                    return key;
                position++;
            }
            return -1;
        }

        public void SetVisibleRadioBtn(int id, bool isVisible)
        {
            if (_radioBtns.TryGetValue(id, out var radio))
                radio.SetVisible(isVisible);
        }

        /// <summary>Selects the button that was clicked.</summary>
        public void OnUIEvent(string uiKey, UIEventType type)
        {
            if (type != UIEventType.Click)
                return;
            foreach (var (key, radio) in _radioBtns)
            {
                if (radio.enableBtnUIEventKey != uiKey)
                    continue;
                TakeOn(key);
                return;
            }
        }
    }
}
