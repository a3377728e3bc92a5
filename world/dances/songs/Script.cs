/*
 * Gathers timed command lines through At, in any order, and lets ToXml sort and group them into
 * the keyframes of a timeline.
 */
using System.Globalization;
using System.Xml.Linq;
using Troupe.Client;

namespace Troupe.World.Dances;

/// <summary>A timeline script while it is written: lines may come in any order of time.</summary>
internal sealed class Script
{
    private readonly List<(float Seconds, string Line)> lines = [];

    public IEnumerable<string> Lines => lines.Select(x => x.Line);

    public void At(float seconds, FormattableString line) => lines.Add((MathF.Max(0, seconds), line.ToString(CultureInfo.InvariantCulture)));

    /// <summary>
    /// Lines whose seconds agree to four decimals share one keyframe, joined by line breaks in the
    /// order they were added.
    /// </summary>
    public XElement ToXml() => new(nameof(ZlTimelineScript), new XElement(nameof(ZlTimelineScript.pKeyframes),
        from line in lines
        group line.Line by MathF.Round(line.Seconds, 4) into moment
        orderby moment.Key
        select new XElement(nameof(ZlKeyframe), new XAttribute(nameof(ZlKeyframe.fSecond), moment.Key),
            new XAttribute(nameof(ZlKeyframe.pCommandText), string.Join('\n', moment)))));
}
