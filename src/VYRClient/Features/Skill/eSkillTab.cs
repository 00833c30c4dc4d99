/*
 * Numbers the tabs; WindowSkillManager uses the values as indexes, so order matters.
 */
namespace VYRClient;

public enum eSkillTab { Active, Passive, Awaken }
