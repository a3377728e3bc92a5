/*
 * Makes a label from a template resource and dresses it. The Create that takes a parameter object
 * makes the label under its parent, hands title, colour, size and letter size to Initialize, and
 * sets a weight only if one is given. Initialize overwrites all that it sets, so it can also
 * restyle a label that is already shown.
 */
namespace Troupe.Client;

/// <summary>A small coloured plate with a title.</summary>
public class KvLabel : Component
{
    public enum eLABEL_COLOR { COMMON, RED, BLUE, YELLOW, GRAY }

    public class KvLabelHexColor
    {
        public string labelHexColor = "", outlineHexColor = "";
    }

    public class KvLabelParameter
    {
        public SceneObject? parent;

        /// <summary>The type's weight, from 100 to 900; the template's stays without one.</summary>
        public int? font;
        public eLABEL_COLOR labelColor;
        /// <summary>
        /// Applied even if the caller leaves it out, and then as zero.
        /// </summary>
        public Vector2 sizeDelta;
        public int fontSize = 20;
    }

    private const string s_TEMPLATE_PATH = "Template/Label";

    /// <summary>
    /// Indexed by the number of the eLABEL_COLOR, so both must keep the same order and length: RED
    /// is 1 and takes the second pair.
    /// </summary>
    private static readonly KvLabelHexColor[] s_LABEL_COLOR_LIST =
    [
        new() { labelHexColor = "#82B4B7FF", outlineHexColor = "#397782FF" },
        new() { labelHexColor = "#FD4772FF", outlineHexColor = "#CE1944FF" },
        new() { labelHexColor = "#219CFBFF", outlineHexColor = "#006ADDFF" },
        new() { labelHexColor = "#FDAE47FF", outlineHexColor = "#DA7C01FF" },
        new() { labelHexColor = "#606060FF", outlineHexColor = "#333333FF" },
    ];

    [Set] public SceneObject thisTransform;
    [Set] public Box labelImage;
    [Set] public Text labelTitle;

    public static KvLabel Create(SceneObject? pParent) => KvDef.Create<KvLabel>(Resources.Load<SceneObject>(s_TEMPLATE_PATH)!, pParent)!;

    public static KvLabel Create(string pTitle, KvLabelParameter pParam)
    {
        var label = Create(pParam.parent);
        label.Initialize(pTitle, pParam.labelColor, pParam.sizeDelta, pParam.fontSize);
        if (pParam.font is { } font) label.SetFont(font);
        return label;
    }

    public void Initialize(string pTitle, eLABEL_COLOR eColor, Vector2 vSizeDelta, int sFontSize)
    {
        // Looked up before anything is set, so a colour outside the enum throws and leaves the
        // label as it was.
        var colors = s_LABEL_COLOR_LIST[(int)eColor];
        labelImage.Color = KvDef.CreateColorFromHtmlString(colors.labelHexColor);
        thisTransform.SizeDelta = vSizeDelta;
        labelTitle.Content = pTitle;
        labelTitle.FontSize = sFontSize;
        labelTitle.OutlineColor = KvDef.CreateColorFromHtmlString(colors.outlineHexColor);
    }

    public void SetFont(int sWeight) => labelTitle.Weight = sWeight;
}
