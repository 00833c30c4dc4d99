/*
 * Adds no members; all behaviour comes from PopupBossAppear.
 */
namespace VYRClient;

public class PopupBossAppearRinnal : PopupBossAppear;
