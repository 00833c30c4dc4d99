using Engine;
using VYRShareLib;
using static VYRClient.GameConfig;

namespace VYRClient;

// The pages for sounds and for the language.
public partial class WindowOption
{
    const float VolumeStep = 0.01f;
    const string DefaultLanguage = "한국어";

    /// <summary>Languages, indexed by the last digit of their toggle's key.</summary>
    static readonly string[] Languages = ["", DefaultLanguage, "English", "中文"];

    Slider? uiSliderBGM, uiSliderEffSound, uiSliderEnvSound, uiSliderVoiceSound;

    /// <summary>Sets and saves the language, refreshes visible UIs, and deletes most hidden windows and popups.</summary>
    public static void SetLanguage(string language)
    {
        Localization.Language = language;
        StoredSettings.Set(LoadingManager.LanguageSetting, language);
        GameManager.Instance.UpdateFont();
        // Translates the dialogues, because binary tables keep the language in which they were loaded.
        if (DataManager.Instance.UseBinaryData)
            DataManager.Instance.loaderEventTrigger?.TempConvert();
        // Refreshes or deletes each UI, because texts that were composed in code are still in the old language.
        foreach (var ui in UIManager.Instance.GetUIList())
        {
            // Skips UIs that an earlier UI in the list has deleted.
            if (ui == null)
                continue;
            // Refreshes visible UIs. Never deletes WindowLogin, because the login scene has a reference to it.
            if (ui.IsShow || ui is WindowLogin)
                ui.Refresh();
            // Deletes hidden windows and popups, except notices that are still to be shown.
            else if (ui.vyrUIType is (UIType.Window or UIType.Popup) && ui is not QueuedNotice)
                UIManager.Instance.DeleteUI(ui.ID);
        }
        if (UIManager.Shown<WindowOption>() is { } window)
            window.ShowTitles();
    }

    void MakeAudioTab()
    {
        uiSliderBGM = BindVolume("obj_bgm", device => ref device.fBGMVolume, eSoundMixerType.BGM);
        uiSliderEffSound = BindVolume("obj_effSound", device => ref device.fEffectSoundVolume, eSoundMixerType.UI, eSoundMixerType.Effect);
        uiSliderEnvSound = BindVolume("obj_envSound", device => ref device.fEnvironmentVolume, eSoundMixerType.Environment);
        uiSliderVoiceSound = BindVolume("obj_voiceSound", device => ref device.fVoiceSoundVolume, eSoundMixerType.Voice);
    }

    /// <summary>Lets a slider change a volume setting, and the volume of its mixer groups.</summary>
    /// <param name="setting">returns a reference to the setting in Device</param>
    Slider? BindVolume(string key, FieldOf<DeviceConfigData, float> setting, params eSoundMixerType[] groups) => BindSlider(key, setting(Device), volume =>
    {
        setting.Set(Device, volume);
        foreach (var group in groups)
            EffectManager.SetMixerGroupVolume(group, volume);
    });

    void OnClickAudio(string key)
    {
        switch (key)
        {
            case "btn_bgmMinus": Move(uiSliderBGM, -VolumeStep); break;
            case "btn_bgmPlus": Move(uiSliderBGM, VolumeStep); break;
            case "btn_effSoundMinus": Move(uiSliderEffSound, -VolumeStep); break;
            case "btn_effSoundPlus": Move(uiSliderEffSound, VolumeStep); break;
            case "btn_envSoundMinus": Move(uiSliderEnvSound, -VolumeStep); break;
            case "btn_envSoundPlus": Move(uiSliderEnvSound, VolumeStep); break;
            case "btn_voiceSoundMinus": Move(uiSliderVoiceSound, -VolumeStep); break;
            case "btn_voiceSoundPlus": Move(uiSliderVoiceSound, VolumeStep); break;
        }
    }

    void BindLanguages()
    {
        // Selects the first button, at index 1, if the language is unknown.
        var current = Math.Max(1, Array.IndexOf(Languages, Localization.Language));
        for (var i = 1; i < Languages.Length; i++)
        {
            var language = Languages[i];
            var toggle = GetUIEventObjectMust<Toggle>($"btn_language_{i}");
            toggle.Set(i == current, notify: false);
            toggle.Changed.Add(() =>
            {
                if (toggle.Value)
                    SetLanguage(language);
            });
        }
    }

    void ShowTitles()
    {
        if (popupMenuSide != null)
        {
            for (var i = 0; popupMenuSide.GetCard(i) is { } card; i++)
                card.SetTabLabel(Text(TabTexts[i]));
        }
        if (isInGame)
            PopupTopbar.SetTopBar(Text("UIOption"), ID, showMenuTab: false, eWebGuideType.Option, flushMemory: false, deleteOwner: true);
    }
}
