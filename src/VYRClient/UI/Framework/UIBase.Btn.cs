/*
 * Presents two children of a window as one button, by showing one and hiding the other. The
 * enabled or disabled state is held only in the visibility of these children; the object itself
 * stores the hidden flag and the label text. Each change goes through the parent window's keyed
 * methods, so both keys must be registered there first: an unknown key logs an error and locks the
 * window.
 */
namespace VYRClient;

public abstract partial class UIBase
{
    /// <summary>A button made of two children: one for the enabled state, one for the disabled state.</summary>
    public class Btn
    {
        /// <summary>Text of a button, and the keys of its two labels.</summary>
        public struct BtnLabelInfo(string labelString, string enableBtnLabelUIEventKey, string disableBtnLabelUIEventKey)
        {
            public string labelString = labelString;
            public readonly string enableBtnLabelUIEventKey = enableBtnLabelUIEventKey;
            public readonly string disableBtnLabelUIEventKey = disableBtnLabelUIEventKey;
        }

        readonly UIBase _parent;
        readonly string _enableBtnUIEventKey, _disableBtnUIEventKey;
        bool _isHide;
        BtnLabelInfo _btnLabelInfo;

        public bool isHide => _isHide;
        public string enableBtnUIEventKey => _enableBtnUIEventKey;
        public string disableBtnUIEventKey => _disableBtnUIEventKey;
        public BtnLabelInfo btnLabelInfo => _btnLabelInfo;

        public Btn(UIBase parent, string enableKey, string disableKey)
        {
            _parent = parent;
            _enableBtnUIEventKey = enableKey;
            _disableBtnUIEventKey = disableKey;
        }

        public Btn(UIBase parent, string enableKey, string disableKey, BtnLabelInfo labelInfo) : this(parent, enableKey, disableKey)
        {
            _btnLabelInfo = labelInfo;
            UpdateBtnLabel();
        }

        public void UpdateBtnLabel()
        {
            // A button made without label info has a null text here, and its label keys are null
            // too, so neither label may be looked up.
            if (string.IsNullOrEmpty(_btnLabelInfo.labelString))
                return;
            _parent.SetLabel(_btnLabelInfo.enableBtnLabelUIEventKey, _btnLabelInfo.labelString);
            _parent.SetLabel(_btnLabelInfo.disableBtnLabelUIEventKey, _btnLabelInfo.labelString);
        }

        /// <summary>
        /// A null or empty text is stored, but leaves the old text on screen.
        /// </summary>
        public void ChangeBtnLabel(string text)
        {
            _btnLabelInfo.labelString = text;
            UpdateBtnLabel();
        }

        public void SetEnable(bool isEnable)
        {
            _parent.SetVisible(_enableBtnUIEventKey, isEnable);
            _parent.SetVisible(_disableBtnUIEventKey, !isEnable);
        }

        public void Hide()
        {
            _parent.SetVisible(_enableBtnUIEventKey, false);
            _parent.SetVisible(_disableBtnUIEventKey, false);
            _isHide = true;
        }

        public void Show()
        {
            if (!_isHide)
                return;
            // Comes back in the enabled state, even if the button was disabled before Hide.
            SetEnable(true);
            _isHide = false;
        }

        [PublicAPI] public bool IsEnable() => _parent.GetVisible(_enableBtnUIEventKey);
    }
}
