namespace M;

public enum AnchorPreset { STRETCH, RIGHT_BOTTOM, RIGHT_STRETCH }
