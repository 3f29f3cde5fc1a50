namespace Ulvar;

/// <summary>The classes that a provider can keep to. Each member is named as its class is.</summary>
public enum UIElementType
{
    UIElement,
    UIBorder,
    UIButton,
    UICanvas,
    UIControl,
    UIDecorator,
    UIDockPanel,
    UIDragControl,
    UIGameObject,
    UIGrid,
    UIImage,
    UIMesh,
    UIPanel,
    UIRoot,
    UIScrollViewer,
    UIStackPanel,
    UITabPanel,
    UITextBlock,
    UIUniformGrid,
    UIViewport3D,
    UIWrapPanel,
}
