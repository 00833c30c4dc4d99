/*
 * Puts a prefab with the character preview over the loading scene and removes it again.
 * ShowSkillPreview drives it: it discards the old preview, creates a new one if asked, then swaps
 * the normal progress bar and background objects for those of the preview. The nested SkillPreview
 * holds the created object and its LobbyManagerCreate, and both are null while no preview is open.
 */
using Engine;

namespace VYRClient;

// Shows a preview of the character classes during patch downloads. Disabled: GameConfig.IsLoadingSkillPreview is always false.
public partial class LoadingManager
{
    SkillPreview Preview => field ??= new(this);

    public SceneObject? progressBar_Root;
    public SceneObject? progressBar_SkillPreview_Root;
    public ProgressBar? progressBar_SkillPreview;
    public Label? progressBarLabel_SkillPreview;
    public Label? progressLabel_SkillPreview;
    public SceneObject? skillPreviewButton;
    public SceneObject? skillPreviewToggleObject_Back;
    public TextureWidget? skillPreviewToggleObject_Texture;

    /// <summary>The black sprite with which the preview fades from one view to another.</summary>
    public SceneObject? fadeOutPrefab;

    /// <summary>
    /// The flag also applies when ShowSkillPreview asks for the button, so the button stays hidden
    /// while the flag is false.
    /// </summary>
    public void ShowSkillPreviewButton(bool on) => SetActive(skillPreviewButton, on && GameConfig.IsLoadingSkillPreview);

    public void ShowSkillPreviewProgressBar(bool on)
    {
        SetActive(progressBar_Root, !on);
        SetActive(progressBar_SkillPreview_Root, on);
    }

    [Operation]
    public void OnBtnClick_ShowSkillPreview()
    {
        if (GameConfig.IsLoadingSkillPreview)
            ShowSkillPreview(true);
    }

    public void ShowSkillPreview(bool on)
    {
        // Closes first even when opening, so that a second call does not leave two previews in the
        // scene.
        Preview.Close();
        if (on)
            Preview.Open();
        ShowSkillPreviewProgressBar(on);
        ShowSkillPreviewButton(!on);
        SetActive(skillPreviewToggleObject_Back, !on);
        if (skillPreviewToggleObject_Texture != null)
            skillPreviewToggleObject_Texture.Enabled = !on;
    }

    public void EnableLobbyButton(bool enable) => Preview.Enable(enable);

    sealed class SkillPreview(LoadingManager self)
    {
        const string PreviewPath = "LoadingPreview/CharacterInfo";

        SceneObject? skillPreview;
        LobbyManagerCreate? lobbyManagerCreate;

        public void Open()
        {
            var template = Engine.Assets.Load<Template>(PreviewPath);
            if (template == null)
                return;
            skillPreview = template.Instantiate();
            // Searches inactive children too, because the component may sit on an object that is
            // switched off in the prefab.
            lobbyManagerCreate = skillPreview.GetInChildren<LobbyManagerCreate>(inactiveToo: true);
            if (lobbyManagerCreate != null && self.fadeOutPrefab != null)
                lobbyManagerCreate.uiFadePlane = self.fadeOutPrefab.GetComponent<Sprite>();
        }

        public void Close()
        {
            Destroy(skillPreview);
            skillPreview = null;
            lobbyManagerCreate = null;
        }

        public void Enable(bool enable)
        {
            // Does nothing before Open has found the component, and after Close.
            if (lobbyManagerCreate != null)
                lobbyManagerCreate.ButtonEnable(enable);
        }
    }
}
