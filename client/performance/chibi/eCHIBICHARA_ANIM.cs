namespace Troupe.Client;

/// <summary>What a chibi can do. A name in lower case ends the name of its clip; left and right are the viewer's.</summary>
public enum eCHIBICHARA_ANIM
{
    BANZAI, BANZAI_JUMP, BIG_JUMP, DANCE, DANCE_SONG, IDLE1_CLOSE, IDLE1_OPEN, IDLE1_SING, IDLE1_SPEAK, IDLE2, JUMP, POSE, WAVEHAND,
    WAVEHAND_SMILE, HIGHTOUCH_LEFT_IN, HIGHTOUCH_LEFT_OUT, HIGHTOUCH_RIGHT_IN, HIGHTOUCH_RIGHT_OUT, RESET_POSE, BYEBYE_LOOP, BYEBYE_START
}
