/*
 * Holds the account options kept on this device, with the field initialisers as defaults.
 * GameConfig.LoadAccountData fills an instance from the account's file, and saving writes back the
 * values that differ from a new instance. Changing an initialiser therefore also changes the
 * option for players whose file has no entry for it.
 */
namespace VYRClient;

public partial class AccountConfigData
{
    /// <summary>Display, camera, auto play, targeting, chat and window options.</summary>
    public partial class Client : IConfigScope<Client>
    {
        /// <summary>
        /// CalcCameraFocusTimeSec divides this by the chosen speed: speed 5 turns the camera in 1
        /// second, speed 0.5 in 10 seconds.
        /// </summary>
        public const float CameraFocusSpeedMax = 5;
        /// <summary>
        /// Matches the two limits: 5 / 0.5 = 10, so change the three constants together.
        /// </summary>
        public const int CameraFocusSpeedAdjustStepExceptZero = 10;
        /// <summary>
        /// A speed below this, such as 0, makes CalcCameraFocusTimeSec return 0, which also avoids
        /// a division by zero.
        /// </summary>
        public const float CameraFocusSpeedLeast = 0.5f;

        public bool showDamageText;
        public bool showMyDamage = true;
        public bool showGuild;
        public bool showCharacterName = true;
        public bool showMonsterName;
        public bool showMyName = true;
        public bool showLifeBar = true;
        public bool showPathfindEffect;
        public bool showMyPetOnly;
        public bool showWorldChatBox;
        public float cameraDistance = 12;
        public float cameraRotateSpeed = 0.5f;
        public float cameraFocusSpeed = 5;
        public bool sdkExpent = true;
        public int autoPickTime = 3;
        public float autoPotionHP = 0.9f;
        public bool autoCounterAttack;
        public bool useAutoBuffInTown;
        public bool autoMannerMode = true;
        public float autoSearchRadius = 30;
        public int intIncrement;
        public bool targetMonster = true;
        public bool targetPlayer;
        public bool targetEnemyGuild;
        public bool autoPKAlarm;
        public bool autoBuyPotion;
        /// <summary>
        /// Must not be null: DictionaryToString calls Contains on each changed text and would
        /// throw.
        /// </summary>
        public string chatOption = "";
        public string customMacro = "";
        public string blackList = "";
        public int quickSlotPage = 1;
        public bool pickingUIOpen;
        public bool radarUIOpen = true;
        public bool showNaverCafeWidget = true;
        /// <summary>
        /// An array would not fit here, because ConfigFields accepts only bool, int, float, enum
        /// and string fields.
        /// </summary>
        public bool auctionSearchReforge0;
        public bool auctionSearchReforge1;
        public bool auctionSearchReforge2;
        public bool auctionSearchReforge3;
        public bool auctionSearchReforgeEnchant0;
        public bool auctionSearchReforgeEnchant1;
        public bool auctionSearchReforgeEnchant2;
        public bool auctionSearchReforgeEnchant3;
        public bool auctionSearchReforgeEnchant4;
        public bool auctionSearchReforgeEnchant5;
        public bool showBattleLog;
        public bool logToInfo;
        public int widgetHudQuestTabSave;

        /// <summary>Returns the seconds for turning the camera to a target; 0 for no turn.</summary>
        public float CalcCameraFocusTimeSec() => cameraFocusSpeed < CameraFocusSpeedLeast ? 0 : CameraFocusSpeedMax / cameraFocusSpeed;
    }
}
