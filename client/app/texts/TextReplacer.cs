/*
 * Applies the pairs in order to the whole text, so a later pair also replaces keys that an earlier
 * value brought in.
 */
using System.Text.RegularExpressions;

namespace Troupe.Client;

/// <summary>Fills "{key}" in texts; "{{key}}" stands for the braces themselves.</summary>
public static class TextReplacer
{
    public static string ReplaceText(string pReplaceText, params TextReplaceData[] pReplaceTextData)
    {
        foreach (var pair in pReplaceTextData)
        {
            string key = Regex.Escape($"{{{pair.beforeText}}}");
            // The lambda keeps a "$1" in the value literal.
            pReplaceText = Regex.Replace(pReplaceText, $"(?<!{{){key}(?!}})", _ => pair.afterText);
            // With key n, "{{n}}" passes the line above untouched; its inner "{n}" becomes "n"
            // here, which leaves "{n}".
            pReplaceText = Regex.Replace(pReplaceText, $"(?<={{){key}(?=}})", _ => pair.beforeText);
        }
        return pReplaceText;
    }
}
