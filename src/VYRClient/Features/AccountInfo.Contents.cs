namespace VYRClient;

public partial class AccountInfo
{
    /// <summary>Resets features such as the inventory for another account or character. Also subscribes <see cref="UIManager"/> to scene changes.</summary>
    public void InitializeContents()
    {
        var scenes = EventManager.Trigger.GetSceneTrigger();
        scenes.onScene -= UIManager.Instance.OnSceneChange;
        scenes.onScene += UIManager.Instance.OnSceneChange;
        InventoryManager.instance.Init();
        SkillManager.instance.Init();
        AllianceManager.instance.Init();
        QuickSlotManager.instance.Init();
        WebEventManager.instance.Init();
        GuildManager.instance.Init();
        PetManager.instance.Init();
    }
}
