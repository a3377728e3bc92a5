/*
 * Builds the score as tagged characters in one reused buffer, with bufferLength as the write
 * position that SetScore and Append move on, and hands the filled stretch to the styled text.
 */
using Pexa.StyledText;

namespace Troupe.Client;

/// <summary>The score, filled up with faint zeros.</summary>
public class ZrRhythmScoreView : Component
{
    private const int ScorePaddingNum = 7;
    private const string c_pCLOSE_TAG = "</font>";

    [Set] public SceneObject showScore;
    [Set] public StyledText showTotalScoreText;

    /// <summary>Points a second.</summary>
    public float totalScoreCountUpRate = 1000;

    /// <summary>The colour tag before the leading zeros, which are faint.</summary>
    public string grayColorFontTag = "";

    private readonly char[] buffer = new char[128];
    private int bufferLength;

    public void SwitchMVUI(bool isMvMode) => showScore.Active = !isMvMode;

    public void SetScore(int score)
    {
        bufferLength = 0;
        // 12345 has five digits, so two faint zeros go before it. A score below 1 is written as
        // seven faint zeros alone, and one of seven digits or more gets neither zeros nor tags.
        int zeros = score >= 1 ? ScorePaddingNum - score.GetDigitsSize() : ScorePaddingNum;
        if (zeros >= 1)
        {
            Append(grayColorFontTag);
            buffer.AsSpan(bufferLength, zeros).Fill('0');
            bufferLength += zeros;
            Append(c_pCLOSE_TAG);
        }
        if (score >= 1) bufferLength += score.ToCharsNonAlloc(buffer, bufferLength);
        showTotalScoreText.SetCharacters(buffer, 0, bufferLength);
    }

    private void Append(string pText)
    {
        pText.CopyTo(0, buffer, bufferLength, pText.Length);
        bufferLength += pText.Length;
    }
}
