using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;
using Orvane.UI;

namespace Orvane.Toolkit;

/// <summary>Gives an image a gradient of its own, with two colours for each theme.</summary>
public sealed class GradientShaderColorChanger
{
    private readonly GradientColors gradientColors;
    private readonly Material material;

    public GradientShaderColorChanger(GradientColors gradientColors, Image image, Shader shader)
    {
        this.gradientColors = gradientColors;
        image.SharedMaterial = material = new Material(shader);
    }

    public void ChangeGradientColor(bool isDarkMode)
    {
        material.SetColor("_Color", isDarkMode ? gradientColors.GradientColorLeftDark : gradientColors.GradientColorLeft);
        material.SetColor("_Color2", isDarkMode ? gradientColors.GradientColorRightDark : gradientColors.GradientColorRight);
    }
}
